/*
 * Writes the next piece of news for the stream out of a fixed round of texts. The number of
 * flashes already stored picks the row, and its placeholders are then filled for each of the three
 * languages with prices, daily moves or the next awaited figures. Nothing is stored or remembered
 * here: the place in the round follows from the table news_flashes alone. A caller therefore has
 * to insert a flash before asking for another, or it gets the same text again.
 */
import { day } from '../base/durations.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import { instruments, priceAt, type Quoted, wander } from '../base/trading/market.ts';
import type { Database } from '../db/database.ts';
import { whatIsAwaited } from './awaited.ts';
import type { Flash } from './flashes.ts';

/** Of which the news speak, though nobody trades it here. */
const others: Record<string, Quoted> = {
  AUDUSD: { price: 0.6618, step: 0.003, digits: 4 },
  USDCHF: { price: 0.7894, step: 0.003, digits: 4 },
  USDCAD: { price: 1.3712, step: 0.004, digits: 4 },
  USDCNH: { price: 6.9708, step: 0.006, digits: 4 },
  COPPER: { price: 11_850, step: 110, digits: 0 },
  ALUMINIUM: { price: 2986, step: 24, digits: 0 },
  IRON: { price: 792, step: 9, digits: 0 },
  STEEL: { price: 3128, step: 26, digits: 0 },
  SOYMEAL: { price: 2764, step: 22, digits: 0 },
  PALM: { price: 4038, step: 46, digits: 0 },
  BRENT: { price: 65.3, step: 0.8, digits: 2 },
  GAS: { price: 3.62, step: 0.09, digits: 3 },
  BITCOIN: { price: 92_300, step: 1400, digits: 0 },
  PALLADIUM: { price: 1582, step: 21, digits: 0 },
  PLATINUM: { price: 1946, step: 23, digits: 0 },
  A50: { price: 15_460, step: 120, digits: 0 },
  HANGSENG: { price: 26_940, step: 210, digits: 0 },
  NIKKEI: { price: 51_820, step: 390, digits: 0 },
  SPX: { price: 7052, step: 38, digits: 0 },
  DAX: { price: 25_310, step: 170, digits: 0 },
  FEAR: { price: 14.6, step: 0.6, digits: 1 },
  FREIGHT: { price: 1842, step: 31, digits: 0 },
  US10Y: { price: 4.128, step: 0.03, digits: 3 },
  CN10Y: { price: 1.7775, step: 0.008, digits: 4 },
  GOLDFUND: { price: 1062.3, step: 2.2, digits: 1 },
  STOCKS: { price: 14.6, step: 0.3, digits: 1 },
};

/**
 * importance | favours | weighs on | 简体 | 繁體 | English. {XAUUSD} is what it costs now, {XAUUSD%} how it has moved within a
 * day. With {calendar} it tells which figures come next.
 */
const table = `
1 | | | 现货黄金报 {XAUUSD} 美元/盎司，24 小时{XAUUSD%} | 現貨黃金報 {XAUUSD} 美元/盎司，24 小時{XAUUSD%} | Spot gold at {XAUUSD} USD an ounce, {XAUUSD%} in 24 hours
1 | | | 欧元兑美元报 {EURUSD}，24 小时{EURUSD%} | 歐元兌美元報 {EURUSD}，24 小時{EURUSD%} | EUR/USD at {EURUSD}, {EURUSD%} in 24 hours
2 | | | 日本财务大臣：汇率应当反映基本面，过度波动不受欢迎 | 日本財務大臣：匯率應當反映基本面，過度波動不受歡迎 | Japan's finance minister: rates should reflect fundamentals, and wild swings aren't welcome
1 | | | 沪铜夜盘持仓小幅增加，伦铜报 {COPPER} 美元/吨 | 滬銅夜盤持倉小幅增加，倫銅報 {COPPER} 美元/噸 | Copper at {COPPER} USD a ton in London, with slightly more open positions in Shanghai
1 | | | 布伦特原油报 {BRENT} 美元/桶，24 小时{BRENT%} | 布蘭特原油報 {BRENT} 美元/桶，24 小時{BRENT%} | Brent crude at {BRENT} USD a barrel, {BRENT%} in 24 hours
2 | | | 提醒：{calendar} | 提醒：{calendar} | Coming up: {calendar}
1 | | | 富时中国 A50 指数期货报 {A50} 点 | 富時中國 A50 指數期貨報 {A50} 點 | FTSE China A50 futures at {A50}
2 | 原油 | | 欧佩克秘书处：各成员国的减产执行情况总体良好 | OPEC 祕書處：各成員國的減產執行情況總體良好 | OPEC secretariat: members are keeping to their cuts, on the whole
1 | | | 比特币报 {BITCOIN} 美元，24 小时{BITCOIN%} | 比特幣報 {BITCOIN} 美元，24 小時{BITCOIN%} | Bitcoin at {BITCOIN} USD, {BITCOIN%} in 24 hours
1 | | | 美元指数报 {USDX}，交投清淡 | 美元指數報 {USDX}，交投清淡 | Dollar index at {USDX} in quiet trading
2 | 黄金 | | 全球最大黄金上市基金最新持仓为 {GOLDFUND} 吨 | 全球最大黃金上市基金最新持倉為 {GOLDFUND} 噸 | The largest listed gold fund now holds {GOLDFUND} tons
1 | | | 欧洲央行管委：下一步的方向取决于数据，而不是日历 | 歐洲央行管委：下一步的方向取決於數據，而不是日曆 | ECB council member: data decides on the next step, not the calendar
1 | | | 恒生指数期货报 {HANGSENG} 点，24 小时{HANGSENG%} | 恆生指數期貨報 {HANGSENG} 點，24 小時{HANGSENG%} | Hang Seng futures at {HANGSENG}, {HANGSENG%} in 24 hours
1 | | | 螺纹钢主力合约报 {STEEL} 元/吨，社会库存连续下降 | 螺紋鋼主力合約報 {STEEL} 元/噸，社會庫存連續下降 | Rebar futures at {STEEL} CNY a ton as stocks keep falling
1 | | | 美元兑日元报 {USDJPY}，24 小时{USDJPY%} | 美元兌日圓報 {USDJPY}，24 小時{USDJPY%} | USD/JPY at {USDJPY}, {USDJPY%} in 24 hours
3 | | | 央行：继续实施适度宽松的货币政策，保持流动性充裕 | 中國人民銀行：繼續實施適度寬鬆的貨幣政策，保持流動性充裕 | People's Bank of China: policy stays moderately loose, with ample liquidity
1 | | | 现货白银报 {XAGUSD} 美元/盎司，24 小时{XAGUSD%} | 現貨白銀報 {XAGUSD} 美元/盎司，24 小時{XAGUSD%} | Spot silver at {XAGUSD} USD an ounce, {XAGUSD%} in 24 hours
1 | | | 美国十年期国债收益率报 {US10Y}% | 美國十年期公債殖利率報 {US10Y}% | US 10-year yield at {US10Y}%
1 | | 原油 | 美国石油协会：汽油需求略低于往年同期 | 美國石油協會：汽油需求略低於往年同期 | American Petroleum Institute: gasoline demand is a little below its usual level
1 | | | 离岸人民币兑美元报 {USDCNH} | 離岸人民幣兌美元報 {USDCNH} | Offshore yuan at {USDCNH} to the dollar
1 | | | 波罗的海干散货指数报 {FREIGHT} 点，海岬型船运价领先 | 波羅的海乾散貨指數報 {FREIGHT} 點，海岬型船運價領先 | Baltic Dry Index at {FREIGHT}, led by the largest ships
3 | | 美元 | 美联储理事：政策处在合适的位置，可以耐心等待 | 聯準會理事：政策處在合適的位置，可以耐心等待 | Fed governor: policy is in a good place, and we can be patient
1 | | | 铁矿石主力合约报 {IRON} 元/吨，24 小时{IRON%} | 鐵礦石主力合約報 {IRON} 元/噸，24 小時{IRON%} | Iron ore futures at {IRON} CNY a ton, {IRON%} in 24 hours
1 | | | 英镑兑美元报 {GBPUSD}，24 小时{GBPUSD%} | 英鎊兌美元報 {GBPUSD}，24 小時{GBPUSD%} | GBP/USD at {GBPUSD}, {GBPUSD%} in 24 hours
1 | | | 上海期货交易所：节前将适时调整部分品种的保证金比例 | 上海期貨交易所：節前將適時調整部分品種的保證金比例 | Shanghai Futures Exchange: some margins will change before the holidays
1 | | | 美国天然气期货报 {GAS} 美元/百万英热，气温预报再次修正 | 美國天然氣期貨報 {GAS} 美元/百萬英熱單位，氣溫預報再次修正 | US natural gas at {GAS} USD per million BTU after another weather forecast
1 | | | 澳元兑美元报 {AUDUSD}，24 小时{AUDUSD%} | 澳幣兌美元報 {AUDUSD}，24 小時{AUDUSD%} | AUD/USD at {AUDUSD}, {AUDUSD%} in 24 hours
2 | 黄金 | | 世界黄金协会：央行买入仍是需求中最稳定的部分 | 世界黃金協會：央行買入仍是需求中最穩定的部分 | World Gold Council: central banks remain the steadiest buyers
1 | | | 标普 500 指数期货报 {SPX} 点 | 標普 500 指數期貨報 {SPX} 點 | S&P 500 futures at {SPX}
1 | | | 马来西亚棕榈油期货报 {PALM} 林吉特/吨，24 小时{PALM%} | 馬來西亞棕櫚油期貨報 {PALM} 令吉/噸，24 小時{PALM%} | Malaysian palm oil at {PALM} ringgit a ton, {PALM%} in 24 hours
1 | | | 国家能源局：电煤供应平稳，重点电厂库存充足 | 國家能源局：電煤供應平穩，重點電廠庫存充足 | China's energy administration: coal supply is steady, and power plants are well stocked
1 | | | 美国原油期货报 {XTIUSD} 美元/桶，24 小时{XTIUSD%} | 美國原油期貨報 {XTIUSD} 美元/桶，24 小時{XTIUSD%} | US crude at {XTIUSD} USD a barrel, {XTIUSD%} in 24 hours
1 | | | 瑞士央行行长：不排除任何工具，但负利率的门槛很高 | 瑞士央行行長：不排除任何工具，但負利率的門檻很高 | Swiss National Bank chairman: no tool is ruled out, but the bar for negative rates is high
1 | | | 伦铝报 {ALUMINIUM} 美元/吨，现货升水收窄 | 倫鋁報 {ALUMINIUM} 美元/噸，現貨升水收窄 | Aluminum at {ALUMINIUM} USD a ton in London, with a smaller premium for prompt delivery
2 | | | 十年期国债活跃券收益率报 {CN10Y}%，资金面均衡 | 中國十年期公債活躍券殖利率報 {CN10Y}%，資金面均衡 | China's 10-year yield at {CN10Y}%, with balanced funding
1 | | | 日经 225 指数期货报 {NIKKEI} 点，24 小时{NIKKEI%} | 日經 225 指數期貨報 {NIKKEI} 點，24 小時{NIKKEI%} | Nikkei 225 futures at {NIKKEI}, {NIKKEI%} in 24 hours
1 | | | 豆粕主力合约报 {SOYMEAL} 元/吨，油厂开机率回升 | 豆粕主力合約報 {SOYMEAL} 元/噸，油廠開機率回升 | Soybean meal futures at {SOYMEAL} CNY a ton as more mills run again
1 | | | 恐慌指数报 {FEAR}，期权市场预期平静 | 恐慌指數報 {FEAR}，選擇權市場預期平靜 | Volatility index at {FEAR}: options expect calm
1 | | | 英国央行委员：服务业通胀的回落比预想的慢一些 | 英國央行委員：服務業通膨的回落比預想的慢一些 | Bank of England policymaker: inflation in services is easing more slowly than expected
1 | | | 铂金报 {PLATINUM} 美元/盎司，24 小时{PLATINUM%} | 鉑金報 {PLATINUM} 美元/盎司，24 小時{PLATINUM%} | Platinum at {PLATINUM} USD an ounce, {PLATINUM%} in 24 hours
2 | | 日元 | 日本央行审议委员：加息的节奏不会预先设定 | 日本央行審議委員：升息的節奏不會預先設定 | Bank of Japan board member: the pace of rate hikes isn't set in advance
1 | | | 美元兑加元报 {USDCAD}，油价与数据互相抵消 | 美元兌加幣報 {USDCAD}，油價與數據互相抵消 | USD/CAD at {USDCAD} as oil and data cancel each other out
1 | | | 德国 DAX 指数期货报 {DAX} 点，24 小时{DAX%} | 德國 DAX 指數期貨報 {DAX} 點，24 小時{DAX%} | German DAX futures at {DAX}, {DAX%} in 24 hours
1 | | | 智利铜业委员会：矿石品位下降，产量恢复需要时间 | 智利銅業委員會：礦石品位下降，產量恢復需要時間 | Chilean Copper Commission: ore grades are falling, and output needs time to recover
1 | | | 沪铜社会库存约 {STOCKS} 万吨 | 滬銅社會庫存約 {STOCKS} 萬噸 | Copper stocks in Shanghai are little changed
1 | | | 国际能源署：非欧佩克国家的供应增量仍高于需求增量 | 國際能源署：非 OPEC 國家的供應增量仍高於需求增量 | International Energy Agency: supply outside OPEC still grows faster than demand
1 | | | 美元兑瑞郎报 {USDCHF}，24 小时{USDCHF%} | 美元兌瑞郎報 {USDCHF}，24 小時{USDCHF%} | USD/CHF at {USDCHF}, {USDCHF%} in 24 hours
2 | | | 财政部：专项债发行进度快于去年同期 | 中國財政部：專項債發行進度快於去年同期 | China's finance ministry: special bonds are being issued faster than last year
1 | | | 钯金报 {PALLADIUM} 美元/盎司，汽车厂采购保持谨慎 | 鈀金報 {PALLADIUM} 美元/盎司，汽車廠採購保持謹慎 | Palladium at {PALLADIUM} USD an ounce as carmakers buy with care
1 | | | 新西兰联储：房价平稳，对通胀的影响有限 | 紐西蘭央行：房價平穩，對通膨的影響有限 | Reserve Bank of New Zealand: house prices are steady and hardly move inflation
1 | | | 多家银行上调金价年度预测，区间明显变宽 | 多家銀行上調金價年度預測，區間明顯變寬 | Several banks raise their gold forecasts for the year, in a much wider range
1 | | | 商务部：汽车以旧换新申请量保持增长 | 中國商務部：汽車以舊換新申請量保持增長 | China's commerce ministry: applications to trade in old cars keep growing
1 | | | 巴西雷亚尔走稳，大豆出口报价变化不大 | 巴西雷亞爾走穩，大豆出口報價變化不大 | The Brazilian real steadies, and soybean export prices hardly move
2 | 黄金 | | 土耳其央行上周继续增持黄金 | 土耳其央行上週繼續增持黃金 | Turkey's central bank bought more gold last week
1 | | | 证监会：支持中长期资金入市，完善考核周期 | 中國證監會：支持中長期資金入市，完善考核週期 | China's securities regulator supports long-term money in the stock market
1 | | | 韩国央行：密切关注家庭债务与汇率的变化 | 韓國央行：密切關注家庭債務與匯率的變化 | Bank of Korea: household debt and the won are being watched closely
1 | | | 国际货币基金组织：全球增长韧性好于预期，风险仍偏下行 | 國際貨幣基金：全球增長韌性好於預期，風險仍偏下行 | IMF: world growth holds up better than expected, though risks remain
1 | | | 印度贸易部：黄金进口关税暂无调整计划 | 印度貿易部：黃金進口關稅暫無調整計畫 | India's trade ministry: no plans to change the duty on gold
1 | | 原油 | 哈萨克斯坦：管道检修结束，原油出口恢复正常 | 哈薩克：管道檢修結束，原油出口恢復正常 | Kazakhstan: the pipeline is repaired, and oil exports are back to normal
1 | | | 乘联会：新能源车零售渗透率稳定在六成附近 | 乘聯會：新能源車零售滲透率穩定在六成附近 | China Passenger Car Association: some 60% of the cars sold are electric or hybrid
`;

/**
 * A row needs its six cells, since the cast doesn't check them: "2 | 原油 | | …" gives "2", "原油", an
 * empty string and the three texts. A cell without content still needs its bars, or the texts
 * would move into the wrong places. No text may contain a "|" itself. The outer trim removes the
 * line breaks at both ends of the table, which would otherwise count as rows of their own and turn
 * up in the round.
 */
const rows = table
  .trim()
  .split('\n')
  .map((row) => row.split('|').map((cell) => cell.trim()) as [string, string, string, ...Message]);

/**
 * What is traded here takes its price from the market; the rest wanders around the figures in
 * `others`, by the time since the world was planted. That time is negative when moveText asks for
 * the day before during the world's first day. A placeholder in the table has to name something
 * from one of the two lists, and a name shouldn't be in both: the price would come from the
 * market, but figureText would take the digits from `others`.
 */
const quote = (db: Database, name: string, time: number): number =>
  name in instruments
    ? priceAt(db, name as keyof typeof instruments, time)
    : wander(name, others[name] as Quoted, time - db.count('SELECT planted_at FROM world'));

function figureText(db: Database, name: string, now: number): string {
  const digits = (others[name] ?? instruments[name as keyof typeof instruments]).digits;
  // The minimum keeps zeros at the end and the maximum rounds, so a price has the same number of
  // decimals each time: 65.3 with two digits becomes "65.30", and 92300 with none becomes
  // "92,300". The grouping is the American one in the other languages, too.
  return quote(db, name, now).toLocaleString('en-US', { minimumFractionDigits: digits, maximumFractionDigits: digits });
}

/** "涨 0.31%" */
function moveText(db: Database, name: string, now: number, language: Language): string {
  // The change against the price exactly one day earlier: 65.3 after 65.1 is 65.3 / 65.1 - 1, or
  // about 0.31 percent.
  const percent = (quote(db, name, now) / quote(db, name, now - day) - 1) * 100;
  // Without its sign, because the word before the number tells the direction.
  const size = Math.abs(percent).toFixed(2);
  // Compares the rounded text and not the number, so that a move of 0.004 percent reads as
  // unchanged and not as "up 0.00%".
  if (size === '0.00') return textIn(language, ['持平', '持平', 'unchanged']);
  // Whatever rounds to zero has returned above, so what isn't positive here has really fallen.
  return `${textIn(language, percent > 0 ? ['涨', '漲', 'up'] : ['跌', '跌', 'down'])} ${size}%`;
}

/**
 * Stands in for {calendar} when nothing is awaited. It continues a sentence, as in "Coming up: no
 * major figures in the next 24 hours", hence the small letter and no full stop.
 */
const nothingAwaited: Message = [
  '未来 24 小时没有重磅数据公布',
  '未來 24 小時沒有重磅數據公布',
  'no major figures in the next 24 hours',
];

/**
 * {calendar} has to be filled first: the second pattern would match it as well and look for a
 * price of that name. Both replacements are functions, so a "$" in a title has no special meaning,
 * and the awaited figures are looked up only for a text that mentions them. A percent sign inside
 * the braces asks for the move, one outside is plain text: {US10Y%} would become "up 0.31%", while
 * {US10Y}% becomes "4.128%".
 */
const withFigures = (db: Database, now: number, texts: Message, language: Language): string =>
  textIn(language, texts)
    .replace('{calendar}', () => whatIsAwaited(db, now, language)?.title ?? textIn(language, nothingAwaited))
    .replace(/\{(\w+)(%?)\}/g, (_, name: string, moved) =>
      moved ? moveText(db, name, now, language) : figureText(db, name, now),
    );

/** What comes next in the stream. Each text comes again only after all others, with the figures of its moment. */
export function flashToCome(db: Database, now: number): Flash {
  // Flashes that tell a release don't count, so figures coming out in between don't make the round
  // skip a text. The count covers the whole table, whatever the time of publication: if old
  // flashes were deleted, it would fall, and the round would jump back to texts told not long ago.
  const told = db.count('SELECT COUNT(*) FROM news_flashes WHERE release_id IS NULL');
  // The remainder starts the round again after the last row: with 60 rows and 125 flashes told,
  // 125 % 60 is 5, which is the sixth row, the reminder of the calendar. A row added to the table
  // changes the remainder, and with it the place where the round goes on.
  const [importance, favours, weighs, ...texts] = rows[told % rows.length] as (typeof rows)[number];
  // The titles are filled now and stored as finished texts, so they keep the prices of this moment
  // however late somebody reads them. The analysis joins both sides with bars, and an empty side
  // keeps its bar: "原油||" favours oil, "|美元|" weighs on the dollar. Without either it is an empty
  // string. The null in release_id makes flashRecord show these titles, and it also makes this
  // flash count towards the next place in the round.
  return {
    type: '1',
    importance,
    title: withFigures(db, now, texts, 'zh_CN'),
    title_tw: withFigures(db, now, texts, 'zh_TW'),
    title_en: withFigures(db, now, texts, 'en_US'),
    analysis: favours || weighs ? `${favours}|${weighs}|` : '',
    release_id: null,
    published_at: now,
  };
}
