/** They write long articles. */
export const writerTable = `
南浦老徐 | 1 10 | picture=people/xu gid=4 qualification=economist frame=laurel | 写了十九年宏观，越写越不敢下结论。每周日晚八点更新。
林晚舟 | 2 7 | gid=3 qualification=securities_analyst | 把财报当小说读，把小说当财报读。
大宗老秦 | 1 8 | gid=3 qualification=futures_adviser | 从码头写起的大宗商品笔记，数据自己跑，观点自己担。
一只读附注的猫 | 0 6 | picture=animal/cat qualification=accountant | 重要的事都写在附注里，第 37 页开始看。
周砚 | 1 6 |  | 利率、信用、和人性。
Lynn读央行 | 2 8 | gid=4 country=HK frame=ring | 央行说的每一句话都值得读两遍，没说的那句要读三遍。
夜航船长 | 1 5 | picture=place/sea | 美股盘后两小时，是我一天里最清醒的时候。
程野 | 1 5 | gid=3 | 产业链调研，走过 214 家工厂。只写亲眼看过的。
半两清茶说估值 | 2 6 |  | 贵的东西也可以更贵，所以先算自己亏得起多少。
沈墨白 | 1 7 | qualification=fund_manager | 前买方，现自由撰稿。不荐股，不收徒，不进群。
许多多研究黄金 | 2 7 | gid=3 frame=wheat | 黄金没有利息，但有记忆。
债市旧闻 | 1 6 | picture=thing/book | 翻旧报纸的人。今天的头条，1994 年都写过。
叶知秋 | 2 5 |  | 季节性是真的，只是它不告诉你是哪一年。
Beyond K线 | 1 6 | gid=3 country=SG | 图形之外，是谁在买。
梁见山 | 1 8 | gid=4 qualification=fund_manager frame=laurel | 十年一剑，前九年都在磨。价值投资的长跑记录。第一年买过的十二只股票，现在只剩三只还在手里，另外九只的卖出理由都写在这里，有两条写错了，也没有删。我只看自己读得懂的生意：收费站、酱油、电梯，还有一家做拉链的公司。每季度读完年报会写一篇长文，平时不荐股、不预测点位、不回答“明天怎么走”。如果你刚开始，建议先从 2019 年那篇《我为什么卖早了》读起，再读 2022 年那篇《我为什么没卖》，两篇放在一起，大概就是我这个人。评论区欢迎不同意见，最好带上数字和出处；没有数字也可以，带上耐心。家里两个孩子，一只乌龟，乌龟的年纪比我的账户大。它不看盘，吃得香，睡得早，是我见过最好的长期投资者。本人持仓每年一月公布一次，亏的年份也公布。跑步、做饭、修自行车，都比看盘擅长。私信会看，回复慢，请见谅。愿我们都活得比自己的持仓久一点，也愿市场对新来的人温柔一点。
苏棠 Suki | 2 5 | picture=people/su | 年度复盘爱好者，亏损单也发。
北纬三十度的风 | 0 4 | picture=place/field | 农产品、天气、和一点点航运。
老贺的外汇早餐 | 1 7 | gid=3 qualification=financial_press | 每个交易日 7:30，一杯豆浆的时间讲完隔夜外汇。
杜若 | 2 4 |  | 学历史的，误入交易圈，至今没走出来。
供应链地图Mia | 2 6 | country=MY | 一颗螺丝从哪来，到哪去，值多少钱。
方糖不加冰 | 2 4 | picture=thing/cup | 消费行业观察。逛超市也算上班。
温故 | 1 6 | qualification=economist | 把 2008、2015、2020 各写三遍，希望第四遍用不上。
信用利差先生 | 1 7 | gid=3 qualification=securities_analyst | 当大家都在看股票的时候，先看看债。
白露 | 2 3 |  | 慢慢写，不追热点。
算法与直觉之间 | 1 6 | picture=logo/steps | 白天写因子，晚上写散文。
江南二月 | 2 5 | picture=place/hill | 写江浙的小老板们，也写他们的汇率焦虑。
Kelvin 陈 | 1 9 | picture=people/ke gid=4 country=HK frame=ring qualification=economist | 十六年新兴市场研究。结论可能会错，推导过程全部公开。
宏观漫步者 | 1 5 | picture=place/city | 步行上班的四十分钟，用来想一个问题。
罗盘 | 1 4 | picture=logo/star | 全球资产配置，方向比速度重要。
顾青禾 | 2 6 | qualification=financial_press gid=3 | 跑过十一年财经新闻，现在只写自己弄懂了的事。
在地铁上写完的研报 | 1 3 |  | 换乘两次，刚好一千五百字。
原油观察哨 | 0 6 | picture=logo/drop gid=3 | 库存、炼厂、油轮。周三晚上别找我。
`;
