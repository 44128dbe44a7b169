/** What readers say under anything. */
const anywhere = ['点个赞[21]', '路过，给个[21]', '喜欢看这样的帖子', '来支持一下', '每天都会来看看'];

const underLongOnes = [
  '收藏了，晚上再看一遍。',
  '写得真清楚，谢谢分享！',
  '看了三遍，第三遍才懂',
  '这个角度没想过，学到了',
  '先赞后看，已成习惯',
  '我有不同看法，不过先点个赞。',
  '慢慢读完了，值得',
];
const long = 260;

/** What short posts are about, and what readers say under them then. */
const about: readonly [subject: RegExp, remarks: readonly string[]][] = [
  [/大家好|新人|新来的|报到|第一次发/, ['欢迎！', '欢迎欢迎[21]', '欢迎，慢慢看，不着急']],
  [/请教|求助|请问|有没有一|想听听|求一个|第一步做什么/, ['同问', '蹲一个答案', '我也想知道，先占个座']],
  [/许愿池/, ['祝你愿望成真[21]', '这个愿望我也想许']],
  [/决赛|联赛|参赛/, ['加油！', '稳住，活到最后最重要']],
  [/止损|离场|纪律/, ['说起来容易，做起来难', '止损这件事，做到的人都不后悔', '冷静，是最贵的技能。']],
  [/满仓|仓位/, ['看完默默把仓位减了一半', '仓位轻一点，觉睡得香']],
  [/复盘/, ['我也该写写复盘了', '复盘这件事，写下来才算数']],
  [/记账|账户公开/, ['坚持记的人真的不多，佩服', '每天都来看这本账']],
  [/黄金|金价/, ['黄金这一段我也在看', '明天再来看看结果']],
  [/原油|铜|铁矿|豆粕|玉米/, ['做商品的路过，点个赞', '现货的事，还是现场的人最清楚']],
  [/非农/, ['等数据出来再回来对答案', '公布前后光看，不动手']],
  [/豆浆|油条|早饭|夜宵|外卖|可可|火锅|奶茶|饺子|汤圆/, ['看饿了', '这个我也想来一份', '隔着屏幕都闻到香味了[21]']],
  [/猫/, ['先给猫点个赞', '猫才是真正的老板']],
  [/孩子|女儿|儿子|外婆|老伴/, ['看得心里一暖[21]']],
  [/(新年|元旦)(快乐|第一|愿望)/, ['新年快乐！', '新的一年也一起加油']],
];

/** What a reader may say under a post with these words. */
export function remarksOn(words: string): readonly string[] {
  if (words.length > long) return underLongOnes;
  const fitting = about.flatMap(([subject, remarks]) => (subject.test(words) ? remarks : []));
  return fitting.length ? fitting : anywhere;
}
