import { namesIn } from '../base/names.ts';

/** country | when, as in `rhythmNamed` | importance | what happens. */
export const eventTable = `
中国 | w1 09:20 | 1 | 中国央行开展公开市场逆回购操作
美国 | w1 23:00 | 1 | 纽约联储公布消费者预期调查
日本 | w2 13:30 | 1 | 日本财务大臣出席例行记者会
中国 | w2 15:00 | 1 | 国内成品油调价参考价格更新
美国 | w3 01:00 | 1 | 美国财政部拍卖十年期国债
欧元区 | w3 16:00 | 2 | 欧洲央行执行委员发表讲话
美国 | w4 02:00 | 2 | 美联储理事就经济前景发表讲话
英国 | w4 18:00 | 1 | 英国央行货币政策委员发表讲话
中国 | w5 17:00 | 1 | 中国证监会召开例行新闻发布会
美国 | w5 23:30 | 2 | 美联储地区主席参加圆桌讨论
美国 | w6 03:30 | 1 | 美国商品期货交易委员会公布持仓周报
新西兰 | w7 05:00 | 1 | 新西兰市场开始新一周的交易，早盘流动性较低
经合组织 | m9 18:00 | 1 | 经合组织公布综合领先指标
欧盟 | m4 19:00 | 2 | 欧盟能源部长讨论天然气储备
美国 | m11 23:30 | 2 | 美国能源信息署公布短期能源展望
中国 | m15 09:15 | 2 | 中国央行开展中期借贷便利操作
中国 | m17 10:00 | 3 | 国务院新闻办公室举行国民经济运行情况发布会
欧元区 | m19 17:00 | 1 | 欧元区财长会议
美国 | 2m18 03:00 | 3 | 美联储公布货币政策会议纪要
美国 | 2m28 03:30 | 3 | 美联储主席召开货币政策新闻发布会
欧元区 | 2m5 21:45 | 3 | 欧洲央行行长召开货币政策新闻发布会
日本 | 2m23 14:30 | 2 | 日本央行行长召开新闻发布会
澳大利亚 | 2m17 08:30 | 1 | 澳洲联储公布货币政策会议纪要
瑞士 | q24 17:00 | 2 | 瑞士央行行长召开新闻发布会
`;

/** country | month-day, "lunar" by the Chinese calendar | importance | name. */
export const holidayTable = `
中国 | 1-1 | 2 | 元旦
中国香港 | 1-1 | 1 | 元旦
美国 | 1-1 | 3 | 元旦
英国 | 1-1 | 2 | 元旦
日本 | 1-1 | 2 | 元旦
日本 | 1-2 | 1 | 新年假期
瑞士 | 1-2 | 1 | 贝希托尔德日
新西兰 | 1-2 | 1 | 新年次日
澳大利亚 | 1-26 | 2 | 澳大利亚日
印度 | 1-26 | 1 | 共和国日
新西兰 | 2-6 | 1 | 怀唐伊日
日本 | 2-11 | 1 | 建国纪念日
日本 | 2-23 | 1 | 天皇诞生日
中国 | lunar 1-1 | 3 | 春节
中国香港 | lunar 1-1 | 2 | 农历新年
新加坡 | lunar 1-1 | 1 | 农历新年
越南 | lunar 1-1 | 1 | 农历新年
韩国 | lunar 1-1 | 1 | 春节
韩国 | 3-1 | 1 | 三一节
南非 | 3-21 | 1 | 人权日
希腊 | 3-25 | 1 | 独立日
澳大利亚 | 4-25 | 2 | 澳新军团日
新西兰 | 4-25 | 1 | 澳新军团日
荷兰 | 4-27 | 1 | 国王节
日本 | 4-29 | 1 | 昭和日
中国 | 5-1 | 3 | 劳动节
德国 | 5-1 | 2 | 劳动节
法国 | 5-1 | 2 | 劳动节
韩国 | 5-5 | 1 | 儿童节
意大利 | 6-2 | 1 | 共和国日
瑞典 | 6-6 | 1 | 国庆日
俄罗斯 | 6-12 | 1 | 俄罗斯日
美国 | 6-19 | 2 | 六月节
中国 | lunar 5-5 | 2 | 端午节
加拿大 | 7-1 | 2 | 加拿大日
中国香港 | 7-1 | 1 | 香港特别行政区成立纪念日
美国 | 7-4 | 3 | 独立日
法国 | 7-14 | 1 | 国庆日
瑞士 | 8-1 | 1 | 国庆日
新加坡 | 8-9 | 1 | 国庆日
印度 | 8-15 | 1 | 独立日
意大利 | 8-15 | 1 | 八月节
越南 | 9-2 | 1 | 国庆日
巴西 | 9-7 | 1 | 独立日
中国 | lunar 8-15 | 2 | 中秋节
中国 | 10-1 | 3 | 国庆节
德国 | 10-3 | 2 | 德国统一日
西班牙 | 10-12 | 1 | 国庆日
日本 | 11-3 | 1 | 文化日
巴西 | 11-15 | 1 | 共和国日
日本 | 11-23 | 1 | 勤劳感谢日
西班牙 | 12-6 | 1 | 宪法日
美国 | 12-25 | 3 | 圣诞节
英国 | 12-25 | 2 | 圣诞节
澳大利亚 | 12-25 | 2 | 圣诞节
加拿大 | 12-26 | 1 | 节礼日
英国 | 12-26 | 1 | 节礼日
`;

/** What both tables say, in three languages. */
export const dayNames = namesIn(`
中国央行开展公开市场逆回购操作 | 中國央行開展公開市場逆回購操作 | China's central bank offers reverse repos
纽约联储公布消费者预期调查 | 紐約聯準銀行公布消費者預期調查 | New York Fed publishes its survey of consumers
日本财务大臣出席例行记者会 | 日本財務大臣出席例行記者會 | Japan's finance minister meets the press
国内成品油调价参考价格更新 | 中國成品油調價參考價格更新 | China updates its reference prices for fuel
美国财政部拍卖十年期国债 | 美國財政部拍賣十年期公債 | US Treasury auctions ten-year notes
欧洲央行执行委员发表讲话 | 歐洲央行執行委員發表講話 | A member of the ECB's board speaks
美联储理事就经济前景发表讲话 | 聯準會理事就經濟前景發表講話 | A Fed governor speaks about the outlook
英国央行货币政策委员发表讲话 | 英國央行貨幣政策委員發表講話 | A Bank of England policymaker speaks
中国证监会召开例行新闻发布会 | 中國證監會召開例行新聞發布會 | China's securities regulator meets the press
美联储地区主席参加圆桌讨论 | 聯準會地區總裁參加圓桌討論 | A regional Fed president joins a discussion
美国商品期货交易委员会公布持仓周报 | 美國商品期貨交易委員會公布持倉週報 | CFTC publishes its weekly report on positions
新西兰市场开始新一周的交易，早盘流动性较低 | 紐西蘭市場開始新一週的交易，早盤流動性較低 | New Zealand opens the trading week, with thin liquidity
经合组织公布综合领先指标 | 經合組織公布綜合領先指標 | OECD publishes its leading indicators
欧盟能源部长讨论天然气储备 | 歐盟能源部長討論天然氣儲備 | EU energy ministers discuss gas reserves
美国能源信息署公布短期能源展望 | 美國能源資訊署公布短期能源展望 | EIA publishes its short-term energy outlook
中国央行开展中期借贷便利操作 | 中國央行開展中期借貸便利操作 | China's central bank offers medium-term loans
国务院新闻办公室举行国民经济运行情况发布会 | 國務院新聞辦公室舉行國民經濟運行情況發布會 | China presents its economic figures to the press
欧元区财长会议 | 歐元區財長會議 | Finance ministers of the euro area meet
美联储公布货币政策会议纪要 | 聯準會公布貨幣政策會議紀要 | Fed publishes the minutes of its meeting
美联储主席召开货币政策新闻发布会 | 聯準會主席召開貨幣政策記者會 | Fed chair holds a press conference
欧洲央行行长召开货币政策新闻发布会 | 歐洲央行行長召開貨幣政策記者會 | ECB president holds a press conference
日本央行行长召开新闻发布会 | 日本央行行長召開記者會 | Bank of Japan governor holds a press conference
澳洲联储公布货币政策会议纪要 | 澳洲央行公布貨幣政策會議紀要 | Reserve Bank of Australia publishes its minutes
瑞士央行行长召开新闻发布会 | 瑞士央行行長召開記者會 | Swiss National Bank holds a press conference
元旦 | 元旦 | New Year's Day
新年假期 | 新年假期 | New Year holiday
贝希托尔德日 | 貝希托爾德日 | Berchtold's Day
新年次日 | 新年次日 | Day after New Year's Day
澳大利亚日 | 澳洲日 | Australia Day
共和国日 | 共和國日 | Republic Day
怀唐伊日 | 懷唐伊日 | Waitangi Day
建国纪念日 | 建國紀念日 | National Foundation Day
天皇诞生日 | 天皇誕生日 | Emperor's Birthday
春节 | 春節 | Lunar New Year
农历新年 | 農曆新年 | Lunar New Year
三一节 | 三一節 | March 1st Movement Day
人权日 | 人權日 | Human Rights Day
独立日 | 獨立日 | Independence Day
澳新军团日 | 澳紐軍團日 | Anzac Day
国王节 | 國王節 | King's Day
昭和日 | 昭和日 | Showa Day
劳动节 | 勞動節 | Labor Day
儿童节 | 兒童節 | Children's Day
国庆日 | 國慶日 | National Day
俄罗斯日 | 俄羅斯日 | Russia Day
六月节 | 六月節 | Juneteenth
端午节 | 端午節 | Dragon Boat Festival
加拿大日 | 加拿大日 | Canada Day
香港特别行政区成立纪念日 | 香港特別行政區成立紀念日 | Hong Kong SAR Establishment Day
八月节 | 八月節 | Ferragosto
中秋节 | 中秋節 | Mid-Autumn Festival
国庆节 | 國慶節 | National Day
德国统一日 | 德國統一日 | German Unity Day
文化日 | 文化日 | Culture Day
勤劳感谢日 | 勤勞感謝日 | Labor Thanksgiving Day
宪法日 | 憲法日 | Constitution Day
圣诞节 | 聖誕節 | Christmas
节礼日 | 節禮日 | Boxing Day
`);
