/** They trade and show their orders. */
export const traderTable = `
晚风量化 | 1 8 | picture=logo/bars frame=ring signal=1 | 三套策略跑实盘，回撤超过 12% 自动关机。
止损是我的好朋友 | 1 5 | signal=1 | 它从不迟到，是我老躲着它。
林和 | 1 6 | signal=1 | 只做伦敦盘前两小时，做完就去接孩子。
阿鲸 | 1 7 | picture=animal/whale frame=wave signal=1 | 大周期，小仓位，长持有。
山脚下等风的人 | 1 4 | picture=place/hill | 没有信号就不下单，一周等到一次也行。
Echo | 2 6 | country=SG signal=1 | XAUUSD only. 复盘每晚十点。
五分钟一根烟 | 1 5 |  | 日内剥头皮，烟已经戒了，名字懒得改。
趋势的尾巴 | 0 6 | picture=animal/fox signal=1 | 鱼头鱼尾都给别人，我吃中间那段。
陈小刀 | 1 5 | signal=1 | 刀口向内，先砍自己的仓位。
夏至未至 | 2 4 |  | 做欧美和镑美，其它不认识。
Mr.Pip | 1 7 | country=HK signal=1 | 一天二十个点，一年就是另一个人。
不追高的老胡 | 1 6 |  | 追过，所以不追。
网格小能手 | 2 4 |  | 震荡市的春天，单边市的眼泪。
海叔实盘 | 1 9 | frame=laurel gid=3 signal=1 | 账户公开第 1486 天。赚了不喊，亏了不删。
三点半以后 | 2 4 |  | 收盘以后才是交易的开始。
橘子汽水 | 2 3 | picture=thing/orange | 模拟盘毕业，实盘一年级。
南半球的早盘 | 1 6 | country=AU signal=1 | 在悉尼，替你们先看一眼周一的开盘。
赵满仓（已改名） | 1 4 |  | 现在叫赵三成。
Zoe做波段 | 2 6 | signal=1 | 持仓三到十天，给行情一点时间，也给自己一点时间。
磐石 | 1 7 | picture=logo/stone signal=1 | 风控是唯一不能外包的事。
韭菜花开 | 2 3 | picture=thing/sprout | 开着开着就结籽了。
左侧埋伏 | 1 5 |  | 分三批，每批都做好错的准备。
右侧的阿昆 | 1 5 | country=MY | 等它走出来再说。
凌晨两点的非农 | 1 6 |  | 冬令时 21:30，夏令时 20:30。名字是为了气氛。
一手黄金走天下 | 1 4 |  | 0.01 手起步，走到哪算哪。
季风交易室 | 0 8 | picture=logo/wind frame=wave signal=1 | 四个人，一间屋，六块屏。只发自己成交过的单。
慢牛饲养员 | 1 5 | picture=animal/ox | 每天喂一点点定投。
Vincent Lau | 1 8 | country=HK gid=3 signal=1 | 期权卖方。睡得着觉是第一指标。
均线上的猫步 | 2 5 | picture=animal/cat2 | 站上 20 日线才穿鞋出门。
丁一 | 1 6 | signal=1 | 名字两笔，交易计划也尽量两行。
等一个回踩 | 0 4 |  | 等到了两次，够了。
小仓位大梦想 | 2 2 |  | 500 美元起步的实盘日记。
逆风飞行 | 1 5 | picture=animal/bird | 连亏七笔以后写下的第一条规则：休息。
老船长的原油日记 | 1 7 | picture=place/port signal=1 | 跑过真油轮，也爆过假油轮的仓。
Q仔 | 1 3 |  | 00 后，交易龄两年，止损龄一年半。
收盘价之前别叫我赢家 | 1 6 | signal=1 | 浮盈不是钱，浮亏是真疼。
`;
