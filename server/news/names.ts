/*
 * Holds the names that market news use, in rows of simplified Chinese, traditional Chinese and
 * English, and puts effects and amounts into the reader's language. Patterns and releases carry
 * the simplified name and pass it with a language to a table's `in`, so the first column has to
 * match their spelling character for character. effectIn goes through the market table part by
 * part. amountIn has a table of its own, because English changes the scale of a number along with
 * its unit.
 */
import { namesIn } from '../base/names.ts';
import type { Language } from '../base/refusal.ts';

/** Of the figures: English ones stand before what they belong to. */
export const countryNames = namesIn(`
美国 | 美國 | US
中国 | 中國 | China
欧元区 | 歐元區 | Euro area
德国 | 德國 | Germany
法国 | 法國 | France
意大利 | 義大利 | Italy
英国 | 英國 | UK
日本 | 日本 | Japan
澳大利亚 | 澳洲 | Australia
新西兰 | 紐西蘭 | New Zealand
加拿大 | 加拿大 | Canada
瑞士 | 瑞士 | Switzerland
韩国 | 韓國 | South Korea
印度 | 印度 | India
新加坡 | 新加坡 | Singapore
瑞典 | 瑞典 | Sweden
中国香港 | 中國香港 | Hong Kong
越南 | 越南 | Vietnam
南非 | 南非 | South Africa
希腊 | 希臘 | Greece
荷兰 | 荷蘭 | Netherlands
俄罗斯 | 俄羅斯 | Russia
巴西 | 巴西 | Brazil
西班牙 | 西班牙 | Spain
`);

/** English ones as they stand behind a country. */
export const figureNames = namesIn(`
非农就业人口变动 | 非農就業人口變動 | nonfarm payrolls
失业率 | 失業率 | unemployment rate
平均每小时工资年率 | 平均每小時薪資年增率 | hourly earnings, yearly
初请失业金人数 | 初領失業救濟金人數 | initial jobless claims
EIA 原油库存变动 | EIA 原油庫存變動 | EIA crude oil stocks
API 原油库存变动 | API 原油庫存變動 | API crude oil stocks
石油钻井总数 | 石油鑽井總數 | oil rig count
黄金投机净多头持仓 | 黃金投機淨多頭持倉 | speculative net longs in gold
零售商同店销售年率 | 零售商同店銷售年增率 | same-store sales, yearly
居民消费价格指数年率 | 消費者物價指數年增率 | CPI, yearly
核心居民消费价格指数年率 | 核心消費者物價指數年增率 | core CPI, yearly
生产者价格指数年率 | 生產者物價指數年增率 | PPI, yearly
零售销售月率 | 零售銷售月增率 | retail sales, monthly
工业产出月率 | 工業產出月增率 | industrial output, monthly
制造业采购经理人指数 | 製造業採購經理人指數 | manufacturing PMI
非制造业采购经理人指数 | 非製造業採購經理人指數 | services PMI
消费者信心指数初值 | 消費者信心指數初值 | consumer confidence, first estimate
新屋开工年化户数 | 新屋開工年化戶數 | housing starts, annualized
成屋销售年化户数 | 成屋銷售年化戶數 | existing home sales, annualized
耐用品订单月率 | 耐久財訂單月增率 | durable goods orders, monthly
核心个人消费支出价格指数年率 | 核心個人消費支出物價指數年增率 | core PCE price index, yearly
国内生产总值年化季率初值 | 國內生產毛額年化季增率初值 | GDP, first estimate
贸易帐 | 貿易帳 | trade balance
联邦基金利率目标上限 | 聯邦基金利率目標上限 | federal funds rate
官方制造业采购经理指数 | 官方製造業採購經理指數 | official manufacturing PMI
官方非制造业商务活动指数 | 官方非製造業商務活動指數 | official services PMI
工业生产者出厂价格指数年率 | 工業生產者出廠價格指數年增率 | PPI, yearly
以美元计出口年率 | 以美元計出口年增率 | exports in USD, yearly
外汇储备 | 外匯存底 | foreign reserves
社会融资规模增量 | 社會融資規模增量 | new credit
国内生产总值年率 | 國內生產毛額年增率 | GDP, yearly
社会消费品零售总额年率 | 社會消費品零售總額年增率 | retail sales, yearly
规模以上工业增加值年率 | 規模以上工業增加值年增率 | industrial output, yearly
一年期贷款市场报价利率 | 一年期貸款市場報價利率 | one-year loan prime rate
三十城商品房成交面积 | 三十城商品房成交面積 | home sales in 30 cities
居民消费价格指数年率初值 | 消費者物價指數年增率初值 | CPI, first estimate
制造业采购经理人指数终值 | 製造業採購經理人指數終值 | manufacturing PMI, final
主要再融资利率 | 主要再融資利率 | main refinancing rate
制造业订单月率 | 製造業訂單月增率 | factory orders, monthly
商业景气指数 | 商業景氣指數 | business climate
制造业采购经理人指数初值 | 製造業採購經理人指數初值 | manufacturing PMI, first estimate
国内生产总值月率 | 國內生產毛額月增率 | GDP, monthly
央行基准利率 | 央行基準利率 | base rate
全国核心居民消费价格指数年率 | 全國核心消費者物價指數年增率 | core CPI, yearly
买进外国债券 | 買進外國債券 | purchases of foreign bonds
央行政策目标利率 | 央行政策目標利率 | policy rate
央行现金利率 | 央行現金利率 | cash rate
央行官方现金利率 | 央行官方現金利率 | official cash rate
就业人数变动 | 就業人數變動 | employment change
央行隔夜利率 | 央行隔夜利率 | overnight rate
活期存款总额 | 活期存款總額 | sight deposits
央行政策利率 | 央行政策利率 | policy rate
出口年率 | 出口年增率 | exports, yearly
非石油国内出口年率 | 非石油國內出口年增率 | non-oil exports, yearly
贴现窗基本利率 | 貼現窗基本利率 | discount window base rate
`);

/**
 * The second column is the wording used in Taiwan and not a conversion of characters: 美联储 becomes
 * 聯準會, and 澳洲联储 becomes 澳洲央行. A new bank therefore needs all three columns written out.
 */
export const bankNames = namesIn(`
美联储 | 聯準會 | Fed
欧洲央行 | 歐洲央行 | ECB
英国央行 | 英國央行 | Bank of England
日本央行 | 日本央行 | Bank of Japan
中国人民银行 | 中國人民銀行 | People's Bank of China
澳洲联储 | 澳洲央行 | Reserve Bank of Australia
新西兰联储 | 紐西蘭央行 | Reserve Bank of New Zealand
加拿大央行 | 加拿大央行 | Bank of Canada
瑞士央行 | 瑞士央行 | Swiss National Bank
韩国央行 | 韓國央行 | Bank of Korea
香港金管局 | 香港金管局 | Hong Kong Monetary Authority
`);

/** Of the charts in which patterns are found. */
export const chartNames = namesIn(`
现货黄金 | 現貨黃金 | Gold
现货白银 | 現貨白銀 | Silver
欧元兑美元 | 歐元兌美元 | Euro
英镑兑美元 | 英鎊兌美元 | Pound
美元兑日元 | 美元兌日圓 | Dollar-yen
美国原油 | 美國原油 | Oil
上升三角形 | 上升三角形 | ascending triangle
上升通道 | 上升通道 | rising channel
头肩底 | 頭肩底 | inverse head and shoulders
双底 | 雙底 | double bottom
下降楔形 | 下降楔形 | falling wedge
下降三角形 | 下降三角形 | descending triangle
下降通道 | 下降通道 | falling channel
头肩顶 | 頭肩頂 | head and shoulders
双顶 | 雙頂 | double top
上升楔形 | 上升楔形 | rising wedge
15分钟 | 15分鐘 | 15-min
30分钟 | 30分鐘 | 30-min
1小时 | 1小時 | 1-hour
4小时 | 4小時 | 4-hour
6小时 | 6小時 | 6 hours
12小时 | 12小時 | 12 hours
1天 | 1天 | 1 day
4天 | 4天 | 4 days
`);

/**
 * effectIn looks up what stands between two bars as a whole, so a row has to be exactly one
 * market. An effect that favours the dollar and weighs on gold arrives as "美元|黄金|" and leaves as
 * "US dollar|Gold|" in English; the order of the sides carries the meaning and is kept.
 */
const marketNames = namesIn(`
黄金 | 黃金 | Gold
原油 | 原油 | Oil
铜 | 銅 | Copper
股市 | 股市 | Stocks
国债 | 公債 | Government bonds
豆粕 | 豆粕 | Soybean meal
美元 | 美元 | US dollar
人民币 | 人民幣 | Yuan
欧元 | 歐元 | Euro
英镑 | 英鎊 | Pound
日元 | 日圓 | Yen
澳元 | 澳幣 | Australian dollar
纽元 | 紐幣 | New Zealand dollar
加元 | 加幣 | Canadian dollar
瑞郎 | 瑞郎 | Swiss franc
`);

/** What news favour and weigh on, joined by "|". A verdict behind them stays as it is: clients know "中性". */
export const effectIn = (language: Language, effect: string): string =>
  effect
    .split('|')
    .map((part) => marketNames.in(language, part))
    .join('|');

/** In traditional characters; how many times as much it is in English, and what follows it there. */
const units: Record<string, [zh_TW: string, times: number, en_US: string] | undefined> = {
  万: ['萬', 10, 'K'],
  万桶: ['萬桶', 0.01, 'M barrels'],
  万手: ['萬手', 10, 'K lots'],
  万户: ['萬戶', 0.01, 'M'],
  万平方米: ['萬平方公尺', 0.01, 'M m²'],
  万亿元: ['兆元', 1, 'T CNY'],
  亿美元: ['億美元', 0.1, 'B USD'],
  亿日元: ['億日圓', 0.1, 'B JPY'],
  亿瑞郎: ['億瑞郎', 0.1, 'B CHF'],
  口: ['口', 1, ''],
};

/** "7.2万" is "72K". */
export function amountIn(language: Language, value: number, decimals: number, unit: string): string {
  // A unit without an entry, such as a percent sign, stays as it is in every language and leaves
  // the number unscaled.
  const [traditional, times, english] = units[unit] ?? [unit, 1, unit];
  // Both Chinese scripts keep the number, since their units name the same magnitude: 万亿元 and 兆元
  // are both 10 to the 12th. Only the unit's characters differ.
  if (language !== 'en_US') return value.toFixed(decimals) + (language === 'zh_TW' ? traditional : unit);
  // Scaling moves the decimal point, so the number of decimals moves against it and no precision
  // is made up or lost. 7.2 万 with one decimal is multiplied by 10 and shown with 1 - 1 = 0
  // decimals, "72K"; 320.5 万桶 is multiplied by 0.01 and shown with 1 + 2 = 3, "3.205M barrels".
  // The lower bound of 0 matters for whole 万: 7 would ask for -1 decimals, at which toFixed
  // throws, and becomes "70K" instead.
  return (value * times).toFixed(Math.max(0, decimals - Math.round(Math.log10(times)))) + english;
}

/** As a heading of its own. */
export const capitalized = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);
