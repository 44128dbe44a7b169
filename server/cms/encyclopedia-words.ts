import { namesIn } from '../base/names.ts';

/** The house's own encyclopedia: its kinds, its words and what they mean, paragraph by paragraph. */
export const encyclopediaWords = namesIn(`
交易 | 交易 | Trading
风险 | 風險 | Risk
宏观 | 總經 | Macro
股票 | 股票 | Stocks
利率 | 利率 | Rates
图表 | 圖表 | Charts
外汇 | 外匯 | Forex
保证金 | 保證金 | Margin
开仓时由交易商冻结的资金，不是手续费，平仓后会退回。 | 開倉時由交易商凍結的資金，不是手續費，平倉後會退回。 | Money that the broker sets aside while a position is open. It isn't a fee: you get it back when you close.
它占账户的比例越高，价格反向时离强制平仓就越近。开仓前先看可用保证金，再看想赚多少。 | 它占帳戶的比例越高，價格反向時離強制平倉就越近。開倉前先看可用保證金，再看想賺多少。 | The larger its share of your account, the closer you are to a forced close when the price turns. Look at your free margin first, then at what you want to earn.
贝塔系数 | 貝塔係數 | Beta
一只股票随大盘波动的幅度。贝塔是 1.3，意味着大盘涨跌 1%，它平均涨跌 1.3%。 | 一檔股票隨大盤波動的幅度。貝塔是 1.3，意味著大盤漲跌 1%，它平均漲跌 1.3%。 | How much a stock moves with the market. With a beta of 1.3 it moves by 1.3% on average when the market moves by 1%.
它只说明过去的步调，不说明方向对不对。 | 它只說明過去的步調，不說明方向對不對。 | It tells of the past pace, not of whether the direction is right.
采购经理指数 | 採購經理人指數 | PMI
向企业采购经理做的月度问卷。高于 50 表示多数企业觉得在扩张，低于 50 表示在收缩。 | 向企業採購經理做的月度問卷。高於 50 表示多數企業覺得在擴張，低於 50 表示在收縮。 | A monthly survey of purchasing managers. Above 50 most companies feel that they are growing, below 50 that they are shrinking.
它比产出数据早公布几周，所以市场格外在意。 | 它比產出數據早公布幾週，所以市場格外在意。 | It comes out some weeks before the figures on output, so markets watch it closely.
点差 | 點差 | Spread
同一时刻买价与卖价的差。每次进出场都要付一次，短线交易的人付得最多。 | 同一時刻買價與賣價的差。每次進出場都要付一次，短線交易的人付得最多。 | The gap between the buying and the selling price at one moment. You pay it with every trade, so those who trade often pay the most.
重要数据公布前后，点差会突然扩大。 | 重要數據公布前後，點差會突然擴大。 | It can widen suddenly around important figures.
对冲 | 對沖 | Hedge
用一个方向相反的仓位，抵消原有仓位的一部分风险。 | 用一個方向相反的倉位，抵消原有倉位的一部分風險。 | A position in the opposite direction that takes away part of the risk of the first one.
对冲减少亏损，也减少盈利。完全对冲等于没有仓位，还多付了两份点差。 | 對沖減少虧損，也減少盈利。完全對沖等於沒有倉位，還多付了兩份點差。 | It makes losses smaller, and profits, too. A full hedge is no position at all, for which you have paid two spreads.
非农就业人口 | 非農就業人口 | Nonfarm payrolls
美国农业以外新增的就业人数，通常在每月第一个周五公布。 | 美國農業以外新增的就業人數，通常在每月第一個週五公布。 | The jobs added in the US outside farming, usually published on the first Friday of a month.
首次公布的数字常常会在后两个月里被修正，看趋势比看一次更可靠。 | 首次公布的數字常常會在後兩個月裡被修正，看趨勢比看一次更可靠。 | The first figure is often revised in the two months that follow. The trend says more than a single one.
杠杆 | 槓桿 | Leverage
用较少的钱控制较大的仓位。十倍杠杆下，价格反向 10%，本金就没有了。 | 用較少的錢控制較大的倉位。十倍槓桿下，價格反向 10%，本金就沒有了。 | Holding a large position with little money. At ten times, a move of 10% against you takes all of it.
它放大的不只是盈亏，还有你犯错的速度。 | 它放大的不只是盈虧，還有你犯錯的速度。 | It makes profits and losses larger, and mistakes faster.
换手率 | 換手率 | Turnover rate
一段时间里成交的股数占流通股的比例。 | 一段時間裡成交的股數占流通股的比例。 | The share of a company's tradable stock that changed hands in a given time.
换手率突然升高，说明有人急着买，也有同样多的人急着卖。 | 換手率突然升高，說明有人急著買，也有同樣多的人急著賣。 | When it jumps, somebody is in a hurry to buy, and just as many are in a hurry to sell.
基点 | 基點 | Basis point
万分之一，也就是 0.01%。加息 25 个基点，就是利率上升 0.25%。 | 萬分之一，也就是 0.01%。升息 25 個基點，就是利率上升 0.25%。 | One hundredth of a percent. When a rate goes up by 25 basis points, it goes up by 0.25%.
K 线 | K 線 | Candlestick
一根 K 线记录一段时间的开盘、最高、最低和收盘价。实体是开盘与收盘之间，影线是走到过又退回来的地方。 | 一根 K 線記錄一段時間的開盤、最高、最低和收盤價。實體是開盤與收盤之間，影線是走到過又退回來的地方。 | One candle shows the open, high, low and close of a period. The body lies between open and close, the wicks are where the price has been and come back from.
流动性 | 流動性 | Liquidity
想买就能买到、想卖就能卖掉，而且价格不会因此大变的程度。 | 想買就能買到、想賣就能賣掉，而且價格不會因此大變的程度。 | How easily you can buy or sell without moving the price much.
平时它像空气，只有缺的时候才会被想起来。 | 平時它像空氣，只有缺的時候才會被想起來。 | It's like air: you only think of it when it's missing.
美元指数 | 美元指數 | Dollar index
美元对六种货币的加权汇率，其中欧元占了一半以上。 | 美元對六種貨幣的加權匯率，其中歐元占了一半以上。 | The dollar against six currencies, of which the euro makes up more than half.
所以看美元指数，很大程度上是在看欧元的反面。 | 所以看美元指數，很大程度上是在看歐元的反面。 | So to a large part you are looking at the euro upside down.
逆回购 | 逆回購 | Reverse repo
央行向银行借出资金，银行以债券作抵押，到期归还。操作量大，说明央行希望市场里的钱多一些。 | 央行向銀行借出資金，銀行以債券作抵押，到期歸還。操作量大，說明央行希望市場裡的錢多一些。 | In China the central bank lends money to banks against bonds, and gets it back later. Large amounts mean that it wants more money in the market.
期货 | 期貨 | Futures
约定在将来某一天，以现在定好的价格买卖一样东西的合约。 | 約定在將來某一天，以現在定好的價格買賣一樣東西的合約。 | A contract to buy or sell something on a later day at a price that is set today.
多数人在到期前就平仓，并不真的去仓库提货。 | 多數人在到期前就平倉，並不真的去倉庫提貨。 | Most people close it before that day and never see a warehouse.
融资融券 | 融資融券 | Margin trading
向券商借钱买股票叫融资，借股票来卖叫融券。两者都要付利息，也都可能被要求补足担保。 | 向券商借錢買股票叫融資，借股票來賣叫融券。兩者都要付利息，也都可能被要求補足擔保。 | Borrowing money from a broker to buy stocks, or stocks to sell them. Both cost interest, and with both you may be asked for more collateral.
市盈率 | 本益比 | P/E ratio
股价除以每股盈利，可以粗略地理解为多少年的利润能买下这家公司。 | 股價除以每股盈利，可以粗略地理解為多少年的利潤能買下這家公司。 | The price of a share divided by the earnings per share: roughly, how many years of profit would buy the company.
盈利会变，所以低市盈率有时是便宜，有时是警告。 | 盈利會變，所以低本益比有時是便宜，有時是警告。 | Earnings change, so a low ratio is sometimes cheap and sometimes a warning.
套息交易 | 套息交易 | Carry trade
借入利率低的货币，换成利率高的货币，赚两者的利差。 | 借入利率低的貨幣，換成利率高的貨幣，賺兩者的利差。 | Borrowing a currency with low rates, buying one with high rates, and earning the difference.
它怕的是汇率突然反向：几年的利息，可能在几天里还回去。 | 它怕的是匯率突然反向：幾年的利息，可能在幾天裡還回去。 | Its enemy is a sudden turn of the exchange rate: years of interest can be gone in days.
通货膨胀 | 通貨膨脹 | Inflation
同样的钱能买到的东西变少了。通常用居民消费价格指数的同比变化来衡量。 | 同樣的錢能買到的東西變少了。通常用居民消費價格指數的同比變化來衡量。 | The same money buys less. It's usually measured by how consumer prices have changed over a year.
外汇储备 | 外匯儲備 | Foreign reserves
一国央行持有的外币资产，用来应付进口、偿还外债和稳定汇率。 | 一國央行持有的外幣資產，用來應付進口、償還外債和穩定匯率。 | What a central bank holds in foreign currencies, to pay for imports, repay debts and steady the exchange rate.
限价单 | 限價單 | Limit order
只在指定价格或更好的价格成交的订单。 | 只在指定價格或更好的價格成交的訂單。 | An order that is only filled at your price or a better one.
它保证价格，不保证成交。市价单正好相反。 | 它保證價格，不保證成交。市價單正好相反。 | It promises the price, not the trade. With a market order it's the other way round.
盈亏比 | 盈虧比 | Payoff ratio
平均每笔盈利除以平均每笔亏损。盈亏比为 2 的人，三次里对一次就能保本。 | 平均每筆盈利除以平均每筆虧損。盈虧比為 2 的人，三次裡對一次就能保本。 | The average profit divided by the average loss. At 2 you break even with one right trade in three.
止损 | 停損 | Stop loss
事先定好的退出价格。到了那里就离开，不再重新讨论。 | 事先定好的退出價格。到了那裡就離開，不再重新討論。 | The price at which you have decided to get out. Once it's there, you leave, and there is no new debate.
它不会让你赚钱，只会让你留下来。 | 它不會讓你賺錢，只會讓你留下來。 | It doesn't make you money. It keeps you in the game.
做空 | 做空 | Short selling
先借来卖出，等价格下跌后再买回来归还。 | 先借來賣出，等價格下跌後再買回來歸還。 | Borrowing something to sell it, and buying it back to return it once the price has fallen.
价格最多跌到零，却可以一直涨，所以做空的亏损没有上限。 | 價格最多跌到零，卻可以一直漲，所以做空的虧損沒有上限。 | A price can't fall below zero, but it can rise without end, and so can the loss.
`);
