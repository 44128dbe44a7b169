/** The accounts to sign in with, ids from 1001: demo1 is an ordinary reader, and so on. */
export const accountTable = `
唐小满 | 1 4 | picture=people/tang frame=ring | 白天上班，晚上复盘。慢慢来。
何知夏 | 2 8 | picture=people/min home=sunrise:61 gid=4 qualification=economist frame=ring | 写宏观，也写宏观落到菜篮子里的样子。每周三、周日更新。
陆一鸣 | 1 7 | picture=people/lu home=gold:62 gid=3 signal=1 frame=laurel | 做了十一年贵金属，只在自己看得懂的地方下单。每天 8:30 发当日计划，收盘后对账，亏损单也发。
澜石研究院 | 0 10 | picture=logo/wave gid=30 institution=1 frame=house home=hall:63 | 独立研究机构。固定收益、大类资产与全球流动性。
新来的小禾 | 2 1 | picture=none |
澜石研究院·客服小岚 | 2 6 | gid=31 institution=1 | 工作日 9:00 到 18:00 回复，周报和开户的问题都可以问我。
`;

/** The house's own accounts. */
export const staffTable = `
社区小助手 | 0 10 | gid=21 picture=logo/house frame=house | 有问题找我，工作日 9:00 到 21:00。
Vantorelle 编辑部 | 0 10 | gid=21 picture=logo/paper | 每天挑十篇值得读的帖子。
活动君 | 0 8 | gid=21 picture=logo/gift | 发奖励的人，通常很受欢迎。
`;

export const assistantTable = `
VANT_AI | 0 10 | picture=logo/ai | 我是社区的智能助手，@我 就能问我问题。
`;
