/** They teach courses and speak in live rooms. */
export const teacherTable = `
许明远老师 | 1 9 | gid=22 frame=laurel qualification=securities_analyst | 讲了 600 多堂技术分析课，最常说的一句是“再看看更大的周期”。
江一苇 | 2 8 | gid=22 frame=ring | 把交易心理讲成大白话。周二、周四晚八点直播。
方老师讲财报 | 2 7 | gid=22 qualification=accountant | 三张表，一支笔，讲到听懂为止。
老韩的期货入门课 | 1 8 | gid=22 qualification=futures_adviser | 入行第一年亏掉的钱，就是这门课的成本。
Grace 周 | 2 7 | gid=22 country=HK | 外汇基础、仓位管理。课后作业我真的会改。
孟老师 | 1 6 | gid=22 | 中学数学老师，业余教概率。胜率不等于赚钱。
白杨讲宏观 | 1 8 | gid=22 qualification=economist frame=wheat | 一节课讲清一个数据，从它怎么统计出来讲起。
乔安 Joanne | 2 7 | gid=22 country=SG | 期权不难，难的是中文教材。于是我写了一本。
量化小课堂阿泽 | 1 6 | gid=22 picture=logo/code | 零基础写出第一个策略，并且看着它失效。
宋老师的板书 | 1 7 | gid=22 picture=thing/board | 不用 PPT，只用粉笔。
陶然 | 2 6 | gid=22 | 给新手的 21 天。第一天教怎么不下单。
严师傅 | 1 9 | gid=22 qualification=fund_manager | 带过交易员的人，现在带普通人。
黄金老梁夜话 | 1 8 | gid=22 frame=wave | 亚盘喝茶，美盘讲课。
Eva 的加息课 | 2 6 | gid=22 | 用一杯奶茶的价格讲清楚通胀。
`;
