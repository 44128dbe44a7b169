/** Daily reports: column | teacher, and what is said of each, the latest first: title | summary | scene. */
export const reportTable = `
= 早安财经 | 白杨讲宏观
非农之夜来临，黄金站稳 4,280 | 三件事：数据、仓位，还有一条被忽略的讲话 | sunrise
元旦假期前的最后一次资金安排 | 利率没动，量动了 | bank
美股年线收涨，谁在领跑 | 七家公司和其余的四百九十三家 | city
早餐前看完隔夜市场 | 一杯豆浆的时间 | table
= 外汇三分钟 | Grace 周
美元指数 98 关口的拉锯 | 两边都在等一个数字 | chart
日元又回到 152，干预还远吗 | 先看他们说话的语气 | port
人民币中间价里的小信号 | 比昨天少了十二个点 | notes
= 商品晚报 | 老韩的期货入门课
油价守住 60，库存意外下降 | 炼厂比你更早知道冷空气来了 | waves
铜价新高背后的现货升水 | 有人急着提货 | port
豆粕：巴西的雨终于来了 | 一场雨值多少钱 | field
`;

/** Recorded talks: speaker | title. A guest speaker is nobody of the house. */
export const replayTable = `
何知夏 | 年度复盘：哪三个判断错了
许明远老师 | 一小时画完一年的黄金
老韩的期货入门课 | 铜：一根线里的全球经济
Grace 周 | 仓位会诊：二十张单子，一种毛病
经济学教授 林怀远 | 利率的四百年
江一苇 | 亏钱以后，先别说话
白杨讲宏观 | 现场拆一份就业报告
陆一鸣 | 计划单公开课
`;
export const replaySeries = ['读一份央行声明', '复盘一笔亏损单', '看懂一张库存表', '和听众一起画线'];
