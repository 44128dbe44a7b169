import { namesIn } from '../../base/names.ts';

/** The flash news of the first day, and what stands below them, in the other languages. */
export const flashNames = namesIn(`
现货黄金短线上行 8 美元，报 4,286.40 美元/盎司 | 現貨黃金短線上行 8 美元，報 4,286.40 美元/盎司 | Spot gold climbs 8 dollars to 4,286.40 USD an ounce
成交量较前一小时放大约一倍，买盘集中在纽约期货。技术上，4,300 是下一个整数关口，4,258 是过去三天守住的位置。 | 成交量較前一小時放大約一倍，買盤集中在紐約期貨。技術上，4,300 是下一個整數關口，4,258 是過去三天守住的位置。 | Twice as much is traded as in the hour before, mostly futures in New York. The next round number is 4,300, and 4,258 has held for three days.
欧元兑美元站上 1.1740，日内涨 0.12% | 歐元兌美元站上 1.1740，日內漲 0.12% | EUR/USD rises above 1.1740, up 0.12% today
央行本周净投放 640 亿元，隔夜利率小幅回落 | 中國人民銀行本週淨投放 640 億元，隔夜利率小幅回落 | People's Bank of China adds 64B CNY this week, and the overnight rate eases
本周共开展 2,180 亿元 7 天期逆回购，到期 1,540 亿元，利率持平。资金面跨年后保持平稳。 | 本週共開展 2,180 億元 7 天期逆回購，到期 1,540 億元，利率持平。資金面跨年後保持平穩。 | It lent 218B CNY for seven days while 154B came back, at an unchanged rate. Funding stays calm after the turn of the year.
国内商品期货多数上涨，沪铜涨 1.3%，焦煤跌 0.9% | 中國商品期貨多數上漲，滬銅漲 1.3%，焦煤跌 0.9% | Most Chinese commodity futures rise: copper up 1.3%, coking coal down 0.9%
美国 12 月非农公布在即，市场预期增加 7.2 万人 | 美國 12 月非農公布在即，市場預期增加 7.2 萬人 | US payrolls for December are due soon, and 72,000 new jobs are expected
同时公布的还有失业率和平均时薪。过去十年的一月报告里，有七年的首次公布值后来被下修。公布前后点差可能扩大，请留意止损。 | 同時公布的還有失業率和平均時薪。過去十年的一月報告裡，有七年的首次公布值後來被下修。公布前後點差可能擴大，請留意停損。 | The unemployment rate and hourly earnings come out with them. In seven of the last ten years the first figure of January was later revised down. Spreads may widen around the release: mind your stop losses.
离岸人民币兑美元升破 6.97，为两年来首次 | 離岸人民幣兌美元升破 6.97，為兩年來首次 | Offshore yuan stronger than 6.97 to the dollar for the first time in two years
欧佩克代表：一季度暂停增产的决定没有变化 | OPEC 代表：第一季暫停增產的決定沒有變化 | OPEC delegates: output stays as it is in the first quarter
伦铜突破 11,850 美元/吨，日内涨 0.8% | 倫銅突破 11,850 美元/噸，日內漲 0.8% | Copper passes 11,850 USD a ton in London, up 0.8% today
富时中国 A50 指数期货涨 0.3% | 富時中國 A50 指數期貨漲 0.3% | FTSE China A50 futures up 0.3%
日本财务大臣：将密切关注汇率动向，不评论具体水平 | 日本財務大臣：將密切關注匯率動向，不評論具體水準 | Japan's finance minister: we watch the yen closely and don't comment on levels
“密切关注”是当局常用措辞里的第二级。上一次从这里走到实际干预，用了十九天。 | 「密切關注」是當局常用措辭裡的第二級。上一次從這裡走到實際干預，用了十九天。 | “Watching closely” is the second step of the usual wording. The last time it took nineteen days from there to an intervention.
布伦特原油守在 65 美元上方，三日波幅不足 1 美元 | 布蘭特原油守在 65 美元上方，三日波幅不足 1 美元 | Brent crude holds above 65 USD, and has moved by less than a dollar in three days
上海黄金交易所：提醒会员做好节假日期间风险控制 | 上海黃金交易所：提醒會員做好節假日期間風險控制 | Shanghai Gold Exchange reminds its members of the risks over the holidays
十年期国债活跃券收益率下行 1.25 个基点，报 1.7775% | 中國十年期公債活躍券殖利率下行 1.25 個基點，報 1.7775% | China's 10-year yield falls by 1.25 basis points to 1.7775%
新西兰联储行长：最近的物价数据令人放心 | 紐西蘭央行行長：最近的物價數據令人放心 | Reserve Bank of New Zealand governor: the latest prices are reassuring
澳元兑美元触及 0.6620，为七周新高 | 澳幣兌美元觸及 0.6620，為七週新高 | AUD/USD reaches 0.6620, its highest in seven weeks
全球最大黄金上市基金持仓增加 3.4 吨，至 1,062 吨 | 全球最大黃金上市基金持倉增加 3.4 噸，至 1,062 噸 | The largest listed gold fund adds 3.4 tons and holds 1,062
美联储公布 12 月会议纪要：多数委员认为可以再等一等 | 聯準會公布 12 月會議紀要：多數委員認為可以再等一等 | Fed minutes for December: most members think they can wait
两位委员主张更早行动。纪要把就业的描述从“稳固”改为“总体平稳”，并首次提到停止缩表的时间。全文解读见要闻。 | 兩位委員主張更早行動。紀要把就業的描述從「穩固」改為「總體平穩」，並首次提到停止縮表的時間。全文解讀見要聞。 | Two members want to act sooner. Jobs are now “broadly stable” and no longer “solid”, and for the first time there is a date for the end of balance sheet reduction. More in the top news.
美国天然气期货跌 4%，气温预报转暖 | 美國天然氣期貨跌 4%，氣溫預報轉暖 | US natural gas falls by 4% as milder weather is forecast
瑞士法郎兑美元升至 0.7890 | 瑞士法郎兌美元升至 0.7890 | Swiss franc rises to 0.7890 to the dollar
标普 500 指数收于 7,052 点，全年累计上涨 8.6% | 標普 500 指數收於 7,052 點，全年累計上漲 8.6% | S&P 500 closes at 7,052, up 8.6% for the year
国际铜研究组织：明年精炼铜缺口约 15 万吨 | 國際銅研究組織：明年精煉銅缺口約 15 萬噸 | International Copper Study Group: 150,000 tons of refined copper will be missing next year
巴西咨询机构上调大豆产量预估至 1.78 亿吨 | 巴西諮詢機構上調大豆產量預估至 1.78 億噸 | Brazilian analysts raise their soybean forecast to 178 million tons
土耳其央行年内第四次降息，幅度 100 个基点 | 土耳其央行年內第四次降息，幅度 100 個基點 | Turkey's central bank cuts its rate by 100 basis points, for the fourth time this year
波罗的海干散货指数收于 1,842 点，四连涨 | 波羅的海乾散貨指數收於 1,842 點，四連漲 | Baltic Dry Index closes at 1,842, up for the fourth day
英国央行副行长：降息的路还没有走完，但会走得更慢 | 英國央行副行長：降息的路還沒有走完，但會走得更慢 | Bank of England deputy governor: there are more rate cuts to come, but at a slower pace
恒生指数期货涨 0.4% | 恆生指數期貨漲 0.4% | Hang Seng futures up 0.4%
世界黄金协会：11 月各国央行净买入 46 吨，为今年第二高 | 世界黃金協會：11 月各國央行淨買入 46 噸，為今年第二高 | World Gold Council: central banks bought 46 tons in November, the second most this year
土耳其、印度和卡塔尔买入最多，两家从未公布过储备的央行首次出现在统计中。 | 土耳其、印度和卡達買入最多，兩家從未公布過儲備的央行首次出現在統計中。 | Turkey, India and Qatar bought the most. Two central banks that had never published their reserves are in the figures for the first time.
新加坡三季度经济增速终值上修至 3.1% | 新加坡第三季經濟增速終值上修至 3.1% | Singapore's growth in the third quarter is revised up to 3.1%
马来西亚棕榈油期货收跌 1.1% | 馬來西亞棕櫚油期貨收跌 1.1% | Malaysian palm oil closes down 1.1%
国家外汇管理局：跨境资金流动总体平稳 | 國家外匯管理局：跨境資金流動總體平穩 | China's currency regulator: money flows across the border are broadly stable
比特币回落至 92,300 美元，24 小时跌 1.4% | 比特幣回落至 92,300 美元，24 小時跌 1.4% | Bitcoin falls back to 92,300 USD, down 1.4% in 24 hours
`);
