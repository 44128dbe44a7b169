import { namesIn } from '../../base/names.ts';

/** What the house itself writes about contests. Names and topics are the same in all languages. */
export const contestWords = namesIn(`
8000 美元 | 8000 美元 | 8000 USD
5000 美元 | 5000 美元 | 5000 USD
3000 美元 | 3000 美元 | 3000 USD
2000 美元 | 2000 美元 | 2000 USD
1000 美元 | 1000 美元 | 1000 USD
200 美元 | 200 美元 | 200 USD
500 金币 | 500 金幣 | 500 coins
300 金币 | 300 金幣 | 300 coins
200 金币 | 200 金幣 | 200 coins
50 金币 | 50 金幣 | 50 coins
奖励 | 獎勵 | Prize
第一周 | 第一週 | Week 1
第二周 | 第二週 | Week 2
稳健奖 | 穩健獎 | Steady prize
最稳的手 | 最穩的手 | Steadiest hand
收益为正的选手里，最大回撤最小的一位 | 收益為正的選手裡，最大回撤最小的一位 | The smallest drawdown among all with a profit
勤奋奖 | 勤奮獎 | Diligence prize
最勤的人 | 最勤的人 | Hardest worker
比赛期间平仓单数最多的一位 | 比賽期間平倉單數最多的一位 | The most orders closed during the contest
神射手奖 | 神射手獎 | Sharpshooter prize
最准的眼 | 最準的眼 | Sharpest eye
至少十笔订单里，胜率最高的一位 | 至少十筆訂單裡，勝率最高的一位 | The best win rate over at least ten orders
奖金在比赛结束后 | 獎金在比賽結束後 | After the contest prize money reaches the accounts within
十个工作日 | 十個工作日 | ten working days
内发放到参赛账户。 | 內發放到參賽帳戶。 | .
总排名奖励 | 總排名獎勵 | Prizes by the final leaderboard
第 1 名：8000 美元 | 第 1 名：8000 美元 | 1st: 8000 USD
第 2 名：5000 美元 | 第 2 名：5000 美元 | 2nd: 5000 USD
第 3 名：3000 美元 | 第 3 名：3000 美元 | 3rd: 3000 USD
第 4 至 10 名：各 1000 美元 | 第 4 至 10 名：各 1000 美元 | 4th to 10th: 1000 USD each
第 11 至 30 名：各 200 美元 | 第 11 至 30 名：各 200 美元 | 11th to 30th: 200 USD each
1. 奖金按结束时的综合得分发放，得分相同的，先报名者在前。 | 1. 獎金按結束時的綜合得分發放，得分相同的，先報名者在前。 | 1. The score at the end decides. With equal scores, whoever signed up first comes first.
2. 特别大奖可以与排名奖励同时获得。 | 2. 特別大獎可以與排名獎勵同時獲得。 | 2. You can win a special prize and one from the leaderboard.
3. 违反比赛规则的选手取消全部奖励，名次由后面的选手依次递补。 | 3. 違反比賽規則的選手取消全部獎勵，名次由後面的選手依次遞補。 | 3. If you break the rules you lose all prizes, and everybody behind you moves up.
奖池解锁 | 獎池解鎖 | How the pool grows
满 300 人报名：39000 美元 | 滿 300 人報名：39000 美元 | 300 people: 39000 USD
满 1000 人报名：52000 美元 | 滿 1000 人報名：52000 美元 | 1000 people: 52000 USD
满 2000 人报名：65000 美元 | 滿 2000 人報名：65000 美元 | 2000 people: 65000 USD
带上报名话题发一条帖子，就算报名成功。绑定的第一个交易账户会自动参赛。 | 帶上報名話題發一則貼文，就算報名成功。綁定的第一個交易帳戶會自動參賽。 | Write a post with the sign-up topic, and you're in. The first trading account you link takes part by itself.
我报名！ | 我報名！ | Count me in!
给喜欢的选手，也给自己许一个愿 | 給喜歡的選手，也給自己許一個願 | Make a wish for your favorites, and one for yourself.
40 位许愿的朋友每人得 50 金币 | 40 位許願的朋友每人得 50 金幣 | 40 people who make one win 50 coins each.
比赛结束当天抽出 | 比賽結束當天抽出 | Drawn on the last day.
每周成绩从周初的净值算起，本周看点： | 每週成績從週初的淨值算起，本週看點： | Each week counts from the equity at its start. The ones to watch:
前两周每周前三名分别奖励 500、300 和 200 金币，第 4 至 10 名各 50 金币 | 前兩週每週前三名分別獎勵 500、300 和 200 金幣，第 4 至 10 名各 50 金幣 | In the first two weeks the top three win 500, 300 and 200 coins, and places 4 to 10 win 50 each
写下你心里的前三名，名次对上才算猜中。 | 寫下你心裡的前三名，名次對上才算猜中。 | Write down your top three. Each has to be in the right place.
第一名： | 第一名： | 1st:
第二名： | 第二名： | 2nd:
第三名： | 第三名： | 3rd:
每人一次机会，以第一条为准。 | 每人一次機會，以第一則為準。 | You have one try: your first post counts.
最佳互动奖 | 最佳互動獎 | Community prize
在总决赛话题里发帖和大家聊，点赞和回复最多的三位获奖。 | 在總決賽話題裡發文和大家聊，按讚和回覆最多的三位獲獎。 | Talk with everybody under the topic of the final. The three with the most likes and replies win.
每位奖励 200 金币 | 每位獎勵 200 金幣 | 200 coins each
名次会变，留下来的是每一笔单子背后的理由。谢谢每一位把账户公开给大家看的人。 | 名次會變，留下來的是每一筆單子背後的理由。謝謝每一位把帳戶公開給大家看的人。 | Places change. What stays is the reason behind each order. Thank you to everybody who let us look into their accounts.
24 位选手，三周，一个凌晨三点的群聊。 | 24 位選手，三週，一個凌晨三點的群組。 | 24 traders, three weeks, and a group chat at three in the morning.
写下你第一次止损：当时的仓位、那一刻在想什么，以及后来怎么看。 | 寫下你第一次停損：當時的倉位、那一刻在想什麼，以及後來怎麼看。 | Write about your first stop loss: your position, what went through your head, and what you think of it now.
不比文笔，也不比亏了多少。读者最想知道的是：你是怎么按下那个按钮的。 | 不比文筆，也不比虧了多少。讀者最想知道的是：你是怎麼按下那個按鈕的。 | It isn't about style, or about how much you lost. People want to know how you came to press that button.
编辑部每周挑三篇放上社区首页，活动结束后选出十篇，每篇奖励 200 金币。 | 編輯部每週挑三篇放上社群首頁，活動結束後選出十篇，每篇獎勵 200 金幣。 | Our editors put three articles on the home page every week. At the end they choose ten, which win 200 coins each.
是真实账户之间的比赛。每位选手用一个账户参加，比赛期间平仓的每一笔订单都会计入成绩，并且对所有人公开。 | 是真實帳戶之間的比賽。每位選手用一個帳戶參加，比賽期間平倉的每一筆訂單都會計入成績，並且對所有人公開。 | : a contest between real accounts. Everybody takes part with one. Each order closed during the contest counts, and everybody can see it.
排名每分钟更新一次。点开任何一位选手，都能看到他的收益率、胜率、最大回撤和每天的净值。 | 排名每分鐘更新一次。點開任何一位選手，都能看到他的收益率、勝率、最大回撤和每天的淨值。 | The leaderboard is renewed every minute. Tap anybody on it to see the return, win rate, largest drawdown and daily equity.
没有交易账户也可以先报名，绑定的第一个账户会自动参赛。 | 沒有交易帳戶也可以先報名，綁定的第一個帳戶會自動參賽。 | You can sign up without a trading account. The first one you link takes part by itself.
1. 文章须为原创，不少于 300 字，标题自拟。 | 1. 文章須為原創，不少於 300 字，標題自擬。 | 1. Write it yourself, with at least 300 characters and a title of your own.
2. 每人最多投稿三篇，发布时选择参加本活动即可。 | 2. 每人最多投稿三篇，發布時選擇參加本活動即可。 | 2. You can send up to three articles. Choose this activity when you publish.
3. 截图请遮住账户号码；涉及他人的部分，请先征得同意。 | 3. 截圖請遮住帳戶號碼；涉及他人的部分，請先徵得同意。 | 3. Hide account numbers in screenshots, and ask people before you write about them.
4. 含有荐股、收费喊单或联系方式的文章不参加评选。 | 4. 含有薦股、收費喊單或聯絡方式的文章不參加評選。 | 4. Articles with stock tips, paid signals or contact details are left out.
1. 每人限用一个账户参赛，报名后不能更换。 | 1. 每人限用一個帳戶參賽，報名後不能更換。 | 1. One account each, which you can't change once you have signed up.
2. 综合得分满分 100：收益率占 60 分，胜率和最大回撤各占 20 分。没有平仓的选手得 0 分。 | 2. 綜合得分滿分 100：收益率占 60 分，勝率和最大回撤各占 20 分。沒有平倉的選手得 0 分。 | 2. The best score is 100: 60 for the return, 20 for the win rate and 20 for the largest drawdown. Without a closed order it's 0.
3. 只计算比赛期间平仓的订单，不含隔夜利息和佣金。 | 3. 只計算比賽期間平倉的訂單，不含隔夜利息和佣金。 | 3. Only orders closed during the contest count, without swaps and commissions.
4. 删除参赛账户视为退赛；净值归零的账户自动出局。 | 4. 刪除參賽帳戶視為退賽；淨值歸零的帳戶自動出局。 | 4. If you remove your account, you leave the contest. An account whose equity falls to zero is out.
5. 禁止多账户对冲、代客操盘和利用报价错误交易，一经发现取消资格。 | 5. 禁止多帳戶對沖、代客操盤和利用報價錯誤交易，一經發現取消資格。 | 5. Hedging between accounts, trading for others and using wrong quotes lead to disqualification.
`);
