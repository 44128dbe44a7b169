/** What the house says to everybody: its rules and what it stands for. */
export const rules = `
PRIVACY_POLICY | zh_CN | Vantorelle 隐私条款

我们只在为你提供服务所必需的范围内处理你的信息。本条款说明我们收集什么、为什么收集，以及你可以怎样管理它们。

## 我们收集的信息

注册与登录：手机号码和你设置的密码。密码只以加盐散列的形式保存，我们的员工也无法看到原文。

你主动发布的内容：帖子、评论、图片、投票与晒单。除仅圈内可见的内容外，它们对所有用户公开。

设备信息：设备型号、系统版本和推送标识，用于发送你订阅的通知和排查故障。

## 我们不会做的事

我们不会出售你的个人信息，不会读取你的通讯录，也不会在你不知情时录音或拍照。

## 你的权利

你可以随时查看、更正自己的资料，关闭相关推荐，或在设置中注销账号。注销后，你的登录状态会在所有设备上立即失效。

如果对本条款有任何疑问，请通过在线客服与我们联系。
---
PRIVACY_POLICY | zh_TW | Vantorelle 隱私條款

我們只在為你提供服務所必需的範圍內處理你的資訊。本條款說明我們收集什麼、為什麼收集，以及你可以怎樣管理它們。

## 我們收集的資訊

註冊與登入：手機號碼和你設定的密碼。密碼只以加鹽雜湊的形式儲存，我們的員工也無法看到原文。

你主動發布的內容：貼文、評論、圖片、投票與曬單。除僅圈內可見的內容外，它們對所有用戶公開。

裝置資訊：裝置型號、系統版本和推播識別碼，用於發送你訂閱的通知和排查故障。

## 我們不會做的事

我們不會出售你的個人資訊，不會讀取你的通訊錄，也不會在你不知情時錄音或拍照。

## 你的權利

你可以隨時查看、更正自己的資料，關閉相關推薦，或在設定中註銷帳號。註銷後，你的登入狀態會在所有裝置上立即失效。

如果對本條款有任何疑問，請透過線上客服與我們聯絡。
---
PRIVACY_POLICY | en_US | Vantorelle privacy policy

We use your information only where our services need it. This policy explains what we collect, why we collect it, and how you stay in control.

## What we collect

Signing up and logging in: your phone number and password. We store the password only as a salted hash, so not even our staff can read it.

What you publish: posts, comments, pictures, votes and trades. Everybody can see them, except for what you share within a group only.

Your device: its model, its system version and its push registration. We use them to send the notifications you asked for and to track down faults.

## What we never do

We never sell your personal information, read your address book, or record sound or pictures without your knowledge.

## Your rights

You can view and correct your information, turn off related posts, or close your account in the settings at any time. Closing your account logs you out on all devices at once.

If you have any questions about this policy, please contact customer service.
---
USER_AGREEMENT | zh_CN | Vantorelle 用户协议

欢迎使用 Vantorelle。注册即表示你同意遵守本协议。

社区内的观点仅代表作者本人，不构成投资建议。交易有风险，请独立判断。

请尊重他人：不发布虚假行情、喊单收费或人身攻击的内容。

金币仅可在社区内使用，付费内容一经阅读不予退还。
---
USER_AGREEMENT | zh_TW | Vantorelle 用戶協議

歡迎使用 Vantorelle。註冊即表示你同意遵守本協議。

社群內的觀點僅代表作者本人，不構成投資建議。交易有風險，請獨立判斷。

請尊重他人：不發布虛假行情、喊單收費或人身攻擊的內容。

金幣僅可在社群內使用，付費內容一經閱讀不予退還。
---
USER_AGREEMENT | en_US | Vantorelle user agreement

Welcome to Vantorelle. By signing up, you agree to these terms.

Views shared in the community are those of their authors alone and are not investment advice. Trading carries risk, so please use your own judgment.

Respect others: don't post false prices, sell trading signals or attack people.

Gold coins can only be used within the community. Paid content can't be refunded once you have read it.
---
GROUP_USER_RULES | zh_CN | 社区与圈子规则

这里的人把自己的钱和自己的话放在一起。请让两者都经得起看。

## 交易的风险

- 跟单用的是你自己的资金。交易员亏损时，你也会亏损，甚至亏掉全部本金。
- 过去的收益不代表将来。行情剧烈时，成交价可能和交易员的不同。
- 取消订阅以后不再跟新单；已经跟进的单，等交易员平仓时一起平仓。

## 请这样发言

- 观点带上依据，晒单带上止损。
- 引用别人的图表和文字，请注明出处。
- 不同意时说数字，不说人。

## 这些内容不会公开

- 手机号、微信号、QQ 号和群二维码。含有它们的帖子只有你自己看得到。
- 代客理财、稳赚不赔、带单收费之类的承诺。评论里有这些字样时无法发送。

含有网址的帖子需要先看一眼，大约两分钟后公开。

## 在圈子里

私密圈子的帖子只有成员看得到。圈主和管理员可以接受或拒绝申请，也可以请人离开。

遇到不合适的内容，请在它右上角的菜单里举报；不想再看到某个人，可以拉黑。
---
GROUP_USER_RULES | zh_TW | 社群與圈子規則

這裡的人把自己的錢和自己的話放在一起。請讓兩者都經得起看。

## 交易的風險

- 跟單用的是你自己的資金。交易員虧損時，你也會虧損，甚至虧掉全部本金。
- 過去的收益不代表將來。行情劇烈時，成交價可能和交易員的不同。
- 取消訂閱以後不再跟新單；已經跟進的單，等交易員平倉時一起平倉。

## 請這樣發言

- 觀點帶上依據，曬單帶上停損。
- 引用別人的圖表和文字，請註明出處。
- 不同意時說數字，不說人。

## 這些內容不會公開

- 手機號碼、微信號、QQ 號和群 QR 碼。含有它們的貼文只有你自己看得到。
- 代客理財、穩賺不賠、帶單收費之類的承諾。評論裡有這些字樣時無法傳送。

含有網址的貼文需要先看一眼，大約兩分鐘後公開。

## 在圈子裡

私密圈子的貼文只有成員看得到。圈主和管理員可以接受或拒絕申請，也可以請人離開。

遇到不合適的內容，請在它右上角的選單裡檢舉；不想再看到某個人，可以封鎖。
---
GROUP_USER_RULES | en_US | Rules of the community and its groups

People here put their own money behind their words. Please make sure both stand up to a close look.

## The risks of trading

- Copied trades are made with your own money. When the trader loses, so do you, and you may lose all you paid in.
- Past results say nothing about the future. In a fast market your price may differ from the trader's.
- Once you cancel, no new trades are copied. Those already open close when the trader closes theirs.

## How to take part

- Give reasons for your views, and show the stop loss of your trades.
- Name the source of charts and texts that aren't yours.
- When you disagree, argue with figures, not with people.

## What isn't made public

- Phone numbers, WeChat and QQ accounts, and codes for outside groups. Only you can see a post that contains them.
- Offers to manage money, promises of certain profit, and paid signals. A comment with such words can't be sent.

A post with a web address is looked at first. It appears after about two minutes.

## In groups

Only members see the posts of a private group. Its owner and admins let people in, turn them down, or ask them to leave.

If something is out of place, report it from the menu in its corner. If you'd rather not see somebody again, block them.
---
PAYMENT_RULES | zh_CN | 付费规则

在 Vantorelle 付费用的是金币。每次支付都需要输入登录密码，同一笔不会扣两次。

## 付费圈子

- 可以按月、按季、按年或长期加入，价格以支付时显示的为准。
- 加入后 72 小时内退出，这段时间里付的金币全部退回；之后退出不再退还。
- 到期前三天会提醒你。开启自动续费后，到期时按当天的价格续费；余额不足时会员资格结束。
- 圈子解散时，72 小时内付的金币会退回给你。

## 付费专栏

买下后可以一直阅读，不退还。多数专栏可以先看开头再决定。

## 打赏与悬赏

打赏直接给作者，不退还。悬赏的金币在发布时先由平台保管，采纳一个回答付一份，到期没有付完的部分退回给提问的人。
---
PAYMENT_RULES | zh_TW | 付費規則

在 Vantorelle 付費用的是金幣。每次支付都需要輸入登入密碼，同一筆不會扣兩次。

## 付費圈子

- 可以按月、按季、按年或長期加入，價格以支付時顯示的為準。
- 加入後 72 小時內退出，這段時間裡付的金幣全部退回；之後退出不再退還。
- 到期前三天會提醒你。開啟自動續費後，到期時按當天的價格續費；餘額不足時會員資格結束。
- 圈子解散時，72 小時內付的金幣會退回給你。

## 付費專欄

買下後可以一直閱讀，不退還。多數專欄可以先看開頭再決定。

## 打賞與懸賞

打賞直接給作者，不退還。懸賞的金幣在發布時先由平台保管，採納一個回答付一份，到期沒有付完的部分退回給提問的人。
---
PAYMENT_RULES | en_US | Payment rules

You pay with gold coins. Every payment asks for your login password, and nothing is charged twice.

## Paid groups

- You can join for a month, a quarter, a year or for good. The price is the one shown when you pay.
- Leave within 72 hours and you get back all that you paid during that time. After that there is no refund.
- We remind you three days before your membership ends. With automatic renewal it goes on at the price of that day; if your balance is too low, it ends.
- If a group is closed, you get back what you paid in the last 72 hours.

## Paid articles

Once bought, an article is yours to read for good, and can't be refunded. Most of them let you read the beginning first.

## Tips and bounties

A tip goes straight to the author and can't be refunded. The coins of a bounty are kept by us from the start: each adopted answer earns a share, and what is left at the end returns to whoever asked.
---
PLATFORM_DISCLAIMER | zh_CN | 平台免责声明

Vantorelle 是交流的地方，不是投资顾问，也不是券商。

- 帖子、评论、圈子和直播里的观点属于作者本人，不构成投资建议。
- 晒单是作者自己选择展示的订单，不代表他全部的交易，也不代表你会得到同样的结果。
- 行情、日历和图表形态来自第三方，可能延迟或有误，请以你的交易商为准。
- 付费圈子的内容由圈主负责，平台不对收益作任何保证。

任何交易都可能亏损，包括全部本金。请只用亏得起的钱。
---
PLATFORM_DISCLAIMER | zh_TW | 平台免責聲明

Vantorelle 是交流的地方，不是投資顧問，也不是券商。

- 貼文、評論、圈子和直播裡的觀點屬於作者本人，不構成投資建議。
- 曬單是作者自己選擇展示的訂單，不代表他全部的交易，也不代表你會得到同樣的結果。
- 行情、日曆和圖表形態來自第三方，可能延遲或有誤，請以你的交易商為準。
- 付費圈子的內容由圈主負責，平台不對收益作任何保證。

任何交易都可能虧損，包括全部本金。請只用虧得起的錢。
---
PLATFORM_DISCLAIMER | en_US | Disclaimer

Vantorelle is a place to talk. It is neither an adviser nor a broker.

- Views in posts, comments, groups and live rooms are those of their authors and are not investment advice.
- Trades are shown by their owners' choice. They are not all that somebody has traded, and you may not get the same result.
- Prices, calendar and chart patterns come from others and may be late or wrong. What counts is your broker's price.
- The owner of a paid group is responsible for its content. We promise no profit.

Every trade can lose money, even all of it. Use only what you can afford to lose.
---
LEVEL_INFO | zh_CN | 用户等级说明

每个人的昵称后面都有一枚等级徽章，从 1 级到 10 级。

- 新账号从 1 级开始。
- 签到、阅读、点赞、评论、分享、关注、收藏和发帖都会带来经验，经验够了，等级自动提升。
- 等级不能购买，也不能转让。加速卡能让一天的经验翻倍。
- 等级不影响你能看什么、写什么。4 级起可以随时更换头像，也有机会出现在“值得关注”里。

## 签到和积分

每天签到得 10 积分，周日得 50。一天只能签到一次，换个时区也一样；本周漏掉的日子可以用补签卡补上。积分和等级是两件事：积分用来在商城兑换，不会变成等级。
---
LEVEL_INFO | zh_TW | 用戶等級說明

每個人的暱稱後面都有一枚等級徽章，從 1 級到 10 級。

- 新帳號從 1 級開始。
- 簽到、閱讀、按讚、評論、分享、關注、收藏和發文都會帶來經驗，經驗夠了，等級自動提升。
- 等級不能購買，也不能轉讓。加速卡能讓一天的經驗翻倍。
- 等級不影響你能看什麼、寫什麼。4 級起可以隨時更換頭像，也有機會出現在「值得關注」裡。

## 簽到和積分

每天簽到得 10 積分，週日得 50。一天只能簽到一次，換個時區也一樣；本週漏掉的日子可以用補簽卡補上。積分和等級是兩件事：積分用來在商城兌換，不會變成等級。
---
LEVEL_INFO | en_US | About levels

Everybody has a badge after their name that shows a level from 1 to 10.

- New accounts begin at level 1.
- Checking in, reading, liking, commenting, sharing, following, saving and publishing bring experience. With enough of it the next level comes by itself.
- Levels can't be bought or passed on. A boost card doubles the experience of a day.
- Your level doesn't change what you may read or write. From level 4 up you can change your photo at any time, and may be suggested to others as worth following.

## Checking in every day

Each daily check-in earns you 10 points, on Sundays 50, once a day wherever you are. A make-up card makes up for a day of this week that you missed. Points and levels are separate: points are for the shop and don't turn into a level.
---
ABOUT_US | zh_CN | 关于 Vantorelle

Vantorelle 是给交易者的社区。我们相信，把仓位和理由写在一起的人，会走得更远。

你可以在这里发帖、写专栏、加入圈子、看快讯和财经日历，也可以听听和你方向相反的人怎么想。

我们不喊单，不代客理财，也不替任何人承诺收益。

有话想对我们说？“我的”页面里的意见反馈，每一条都有人看。
---
ABOUT_US | zh_TW | 關於 Vantorelle

Vantorelle 是給交易者的社群。我們相信，把倉位和理由寫在一起的人，會走得更遠。

你可以在這裡發文、寫專欄、加入圈子、看快訊和財經日曆，也可以聽聽和你方向相反的人怎麼想。

我們不喊單，不代客理財，也不替任何人承諾收益。

有話想對我們說？「我的」頁面裡的意見回饋，每一條都有人看。
---
ABOUT_US | en_US | About Vantorelle

Vantorelle is a community for traders. We believe that traders who write down their reasons go further.

Here you can post, write articles, join groups, follow the news and the calendar, and hear from people on the other side of your trade.

We sell no signals, manage no money, and promise no profit on anybody's behalf.

Is there something you'd like to tell us? Write to us from your profile. Somebody reads every message.
`;
