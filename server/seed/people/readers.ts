/** They read, ask and comment. */
export const readerTable = `
在波动里慢慢变富的阿杰同学和他的猫 | 1 3 | picture=people/jie | 猫负责看盘，我负责铲屎。
小满未满 | 2 2 |  | 学着看懂 K 线，不急。
周末不看盘 | 1 4 | picture=place/lake | 真的不看。
阿杰 | 1 2 |  |
豆浆油条 | 1 3 | picture=thing/cup | 早盘标配。
momo | 0 1 | picture=none |
清风徐来 | 1 4 | picture=place/hill | 退休教师，用养老金的零头学投资。
桃子姐姐 | 2 3 |  | 两个娃，一个定投计划。
今天也要好好吃饭 | 2 2 | picture=thing/bowl | 账户可以瘦，人不行。
李木子 | 2 3 |  |
Tony不剪头 | 1 3 |  | 真的叫 Tony，真的不是理发师。
深圳湾散步的人 | 1 5 | picture=place/sea | 下班走五公里，想一个问题。
用户7f3a9c | 0 1 | picture=none |
小鱼儿 | 2 2 | picture=animal/fish | 跟着大家学习，少说多看。
王大锤的小本本 | 1 3 | picture=thing/book | 记账第 812 天。
蓝莓 | 2 2 |  |
老街咖啡 | 1 4 | picture=thing/cup | 开咖啡馆的。豆子涨价，我比期货先知道。
一休 | 1 3 |  | 休息，休息一下。
Nina在路上 | 2 4 | country=MY | 自由职业，收入不稳定，所以更要稳。
张三疯 | 1 3 |  |
云深不知处 | 0 4 | picture=place/hill | 只在此圈中。
六六大顺 | 1 5 |  | 做小生意的，图个吉利。
爱学习的小林 | 2 2 |  | 考证中，勿扰。扰也行，讲讲题。
程序员不秃头 | 1 4 |  | 写代码挣钱，写代码亏钱。
可可 | 2 2 |  |
外婆的存折 | 2 5 | picture=thing/book | 她教我的第一课：别借钱。
东北大个儿 | 1 3 |  | 实在人，问的问题也实在。
柠檬 | 2 2 | picture=thing/orange | 酸，但是提神。
武汉热干面 | 1 4 | picture=thing/bowl | 面要趁热，单要冷静。
Leo | 1 3 | country=AU |
南城以南 | 2 3 | picture=thing/book | 书店店员。投资类书架是我理的。
半夏 | 2 4 |  |
只买指数的老顾 | 1 6 |  | 十一年，一只基金，没换过。
困困 | 2 1 | picture=animal/cat |
摸鱼冠军 | 1 3 | picture=animal/fish | 开会的时候最关心行情。
西湖边的小马 | 1 3 | picture=place/lake |
安之若素 | 2 5 | qualification=accountant | 做了八年会计，只信对得上的账。
胡椒不吃辣 | 2 2 |  |
乘风 | 1 4 | picture=place/port | 跑船的，信号不好，回复慢。
小确幸收集者 | 2 3 | picture=thing/bowl | 每赚够一顿火锅就去吃掉。
刘能赚 | 1 2 |  | 名字是愿望。
Amy Wong | 2 4 | country=HK | 港股通 + 定存，简简单单。
青椒 | 1 4 | qualification=economist | 高校青年教师，简称青椒。
深夜食堂常客 | 1 3 | picture=thing/bowl | 看美盘容易饿。
糖糖妈 | 2 3 |  | 想给孩子存一笔十八年的钱。
陌上花开 | 2 4 | picture=place/field | 可缓缓归矣，止盈也是。
黑咖啡不加糖 | 1 5 |  |
阿布 | 1 2 | picture=animal/dog |
重庆森林里的凤梨 | 1 3 | picture=thing/orange | 所有的行情都有保质期。
新手村村民 | 0 1 |  | 还没出村。
Jason 张 | 1 4 |  | 供应链采购，盯铜价是本职工作。
绿萝 | 2 3 | picture=thing/sprout | 给点水就能活。
大漠孤烟 | 1 5 | picture=place/field | 在新疆种棉花，也看棉花。
喵喵理财日记 | 2 3 | picture=animal/cat2 | 一年存下三个月工资，第二年目标四个月。
老李 | 1 6 |  |
不会游泳的鱼 | 0 2 | picture=animal/fish | 先在浅水区待着。
若水 | 2 4 |  |
篮球场边的投资人 | 1 3 |  | 罚球和止损，都要练。
苏苏 | 2 2 |  |
郑州小陈 | 1 2 |  | 刚毕业，想先弄明白工资怎么花。
麦田里的守望 | 0 4 | picture=place/field | 种了三年地，回来看农产品。
Yuki | 2 3 | country=SG | 日元的事可以问我。
广州靓汤 | 2 5 | picture=thing/bowl | 煲汤四小时，持仓四个月。
吃瓜第一排 | 0 2 |  | 带了小板凳。
卷不动了先躺平 | 1 2 | picture=animal/bear | 躺着也能定投。
何以解忧 | 1 4 |  |
骑行去拉萨的老孙 | 1 5 | picture=place/hill | 车慢一点，看到的多一点。
毛毛雨 | 2 2 |  | 亏损都是毛毛雨。目前雨有点大。
用户20270118 | 0 1 | picture=none |
冬瓜排骨 | 1 3 |  |
晓晓的模拟盘 | 2 2 |  | 模拟盘收益率 61%，实盘不敢说。
雨打芭蕉 | 2 4 | picture=thing/cup | 茶室老板娘，听客人聊行情。
北漂十二年 | 1 5 | picture=place/city | 买不起房，就先买懂自己的钱。
Cici | 2 1 |  |
牛奶泡芙 | 2 2 |  |
理性的小孩 | 1 3 |  | 先问为什么，再问多少钱。
黄河边的石头 | 1 4 | picture=logo/stone | 不挪窝。
护士长小赵 | 2 4 |  | 夜班间隙看一眼欧盘。
成都慢生活 | 1 4 | picture=thing/cup | 盖碗茶凉了就收盘。
知了 | 0 2 |  | 听懂了就叫一声。
海盐焦糖 | 2 3 |  |
货车司机老周 | 1 3 |  | 油价涨跌，我比新闻先知道。
图书馆占座员 | 2 2 |  | 金融硕士在读。
明天再说 | 1 2 |  |
Hannah要早睡 | 2 3 | picture=place/moon | 目标：不看美盘。进度：0/30。
七分熟 | 1 3 |  | 牛排七分熟，仓位三分。
小城青年阿伟 | 1 3 |  | 四线城市，一线时差。
青柠檬 | 2 2 |  |
退休以后学炒汇的陈阿姨 | 2 4 |  | 孙子教我用手机，我教孙子存钱。
沉默的大多数 | 0 5 | picture=none | 点赞也是一种观点。
`;
