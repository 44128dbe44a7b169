/**
 * The creators' classroom: "= root", "- part" and its lessons with `film` or `text` before them. The client knows the
 * roots by these names.
 */
export const lessonTable = `
= 新手入门
- 发帖
film 第一篇帖子写什么 | notes
film 图表怎么截才看得清 | chart
text 标题别写成口号 | desk
text 晒单的三个要点：进场、止损、理由 | ticket
film 一张图，一句话 | board
text 配图从哪里来 | field
film 话题加几个才合适 | city
text 第一条评论怎么回 | table
- 账号
film 头像和简介，三秒钟的第一印象 | sunrise
text 认证要准备什么 | ticket
text 先关注谁 | waves
film 每周更新几次不累 | notes
- 社区规则
text 哪些话不能说 | hall
film 怎么写风险提示 | balance
text 被举报了怎么办 | desk
= 创作进阶
- 选题
film 从一个数据写出三篇文章 | chart
text 热点来了，先等一小时 | city
text 把自己的亏损写成好文章 | balance
film 系列怎么开头 | sunrise
- 表达
text 少用形容词 | notes
film 手机录一段不抖的视频 | desk
text 数字后面跟一句人话 | table
film 长文的小标题 | board
- 涨粉
film 粉丝从哪里来 | waves
text 评论区是第二篇文章 | seats
text 不要互粉 | field
= 变现攻略
- 付费内容
film 付费文章放在哪里断开 | ticket
text 试读写多长 | notes
- 问答
film 付费问答怎么定价 | bank
text 答得慢，也要答得完整 | desk
text 旁听的人在听什么 | seats
- 直播和课程
film 开一场有人听完的直播 | hall
text 课程大纲怎么写 | board
film 第一门课定多少钱 | port
`;

/** Paragraphs of the written lessons, in turn. */
export const lessonWords = [
  '先写给一个具体的人看，比如上周问你问题的那位朋友。他看得懂，别人就看得懂。',
  '写完放一个晚上。第二天早上删掉三分之一，剩下的那部分才是你真正想说的。[21]',
  '有数字的地方给出处，有判断的地方给条件，有仓位的地方给止损。三样都有，评论区就会变安静，也会变友好。',
  '不要承诺收益。不是因为规则不允许，是因为你做不到。',
  '今天的练习：把你最近一篇帖子的第一句话改三遍，选最短的那一句。',
];
