/** The accounts of institutions and the people who speak for them. */
export const institutionTable = `
蔚川证券 | 0 9 | gid=30 institution=2 picture=logo/river frame=house | 蔚川证券官方账号。每日晨会纪要、周度策略与投资者教育。
衡岳期货研究所 | 0 9 | gid=30 institution=3 picture=logo/peak frame=house | 覆盖 38 个期货品种的研究团队，早 8:30、晚 8:30 更新。
青禾基金 | 0 8 | gid=30 institution=4 picture=logo/leaf | 让长期持有变得容易一点。
北辰资本市场 | 0 8 | gid=30 institution=5 picture=logo/star country=SG | 北辰资本市场（新加坡）中文账号。
云帆外汇 | 0 7 | gid=30 institution=6 picture=logo/sail country=HK | 点差透明，报价可查。客服在线 5×24 小时。
拾光财经 | 0 8 | gid=30 institution=7 picture=logo/sun | 一家只有十二个人的财经媒体。
鹿角数据 | 0 7 | gid=30 institution=8 picture=logo/deer | 另类数据：卫星、港口、招聘、外卖。
稻香农产品研究中心 | 0 6 | gid=30 institution=9 picture=logo/grain | 从田间到盘面。每年走访 60 个产区县。
澜石研究院·秦朗 | 1 7 | gid=31 institution=1 qualification=securities_analyst | 澜石研究院固收组。观点代表团队，错误算我的。
澜石研究院·叶青 | 2 7 | gid=32 institution=1 qualification=economist frame=ring | 澜石研究院大类资产配置。
蔚川证券客户经理小邱 | 2 5 | gid=31 institution=2 | 开户、两融、打新，工作日九点到五点半。
衡岳期货·铜博士 | 1 8 | gid=32 institution=3 qualification=futures_adviser | 铜看经济，我看铜。
青禾基金邵经理 | 1 7 | gid=31 institution=4 qualification=fund_manager | 管理一只五年持有期的基金，任期第六年。
云帆外汇值班分析师 | 2 6 | gid=33 institution=6 country=HK | 今天谁值班谁回复。
`;

/** Their ids count from 1. */
export const institutionNames: [name: string, appId: string][] = [
  ['澜石研究院', 'lanshi'],
  ['蔚川证券', 'weichuan'],
  ['衡岳期货', 'hengyue'],
  ['青禾基金', 'qinghe'],
  ['北辰资本市场', 'beichen'],
  ['云帆外汇', 'yunfan'],
  ['拾光财经', 'shiguang'],
  ['鹿角数据', 'lujiao'],
  ['稻香农产品研究中心', 'daoxiang'],
];
