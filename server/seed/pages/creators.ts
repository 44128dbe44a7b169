/** What people who write for others, and are paid for it, want to know. */
export const creators = `
CREATOR_CENTER_AGREEMENT | zh_CN | 创作者协议

欢迎成为 Vantorelle 的创作者。

## 你写的东西属于你

你保留作品的全部权利，并允许我们在社区内展示它。你可以随时修改或删除。

## 你的收入

- 付费专栏和打赏的金币全部归作者，付款后立即到账。
- 付费专栏的价格是不小于 1 的整数。分析师、讲师和机构的账号，以及 2 级起的认证创作者可以发布付费专栏。
- 付费圈子的会员在 72 小时内可以退出并取回金币，这部分不算收入。

## 你的承诺

- 只发布自己写的，或有权使用的内容。
- 不承诺收益，不代客理财，不引导读者到站外付费。
- 与内容有利益关系时，请说明。
---
CREATOR_CENTER_AGREEMENT | zh_TW | 創作者協議

歡迎成為 Vantorelle 的創作者。

## 你寫的東西屬於你

你保留作品的全部權利，並允許我們在社群內展示它。你可以隨時修改或刪除。

## 你的收入

- 付費專欄和打賞的金幣全部歸作者，付款後立即到帳。
- 付費專欄的價格是不小於 1 的整數。分析師、講師和機構的帳號，以及 2 級起的認證創作者可以發布付費專欄。
- 付費圈子的會員在 72 小時內可以退出並取回金幣，這部分不算收入。

## 你的承諾

- 只發布自己寫的，或有權使用的內容。
- 不承諾收益，不代客理財，不引導讀者到站外付費。
- 與內容有利益關係時，請說明。
---
CREATOR_CENTER_AGREEMENT | en_US | Creator agreement

Welcome to the creators of Vantorelle.

## What you write is yours

You keep all rights to your work and let us show it within the community. You can change or delete it at any time.

## What you earn

- All coins paid for your articles and given as tips are yours, at once.
- The price of an article is a whole number from 1 up. Analysts, teachers, institutions and certified creators from level 2 on can sell articles.
- Members of a paid group can leave within 72 hours and take their coins back. These don't count as income.

## What you promise

- You publish only what you have written yourself or may use.
- You promise no profit, manage no money for others, and don't lead readers to pay elsewhere.
- You say so when you have an interest in what you write about.
---
ANALYSTIC_HELP | zh_CN | 数据分析说明

这里的数字帮你了解谁在读、读了什么。

- 浏览：帖子被打开的次数。同一个人再次打开会再算一次。
- 点赞与评论：当前的数量。取消点赞或删除评论后会减少。
- 收益：你的内容带来的金币，包括打赏、悬赏、付费专栏、问答、课程和圈子，按付款时间计入当天；直播课的收入在下课那天计入，圈子的收入在转入钱包那天计入。
- “今日”后面的数字是和昨天相比的差，箭头说明多了还是少了。
- 一天从零点开始，以你手机的时区为准。

数字刚开始少是正常的。与其看一天，不如看一个月。
---
ANALYSTIC_HELP | zh_TW | 數據分析說明

這裡的數字幫你瞭解誰在讀、讀了什麼。

- 瀏覽：貼文被打開的次數。同一個人再次打開會再算一次。
- 按讚與評論：目前的數量。取消按讚或刪除評論後會減少。
- 收益：你的內容帶來的金幣，包括打賞、懸賞、付費專欄、問答、課程和圈子，按付款時間計入當天；直播課的收入在下課那天計入，圈子的收入在轉入錢包那天計入。
- 「今日」後面的數字是和昨天相比的差，箭頭說明多了還是少了。
- 一天從零點開始，以你手機的時區為準。

數字剛開始少是正常的。與其看一天，不如看一個月。
---
ANALYSTIC_HELP | en_US | About your figures

These figures tell you who reads you, and what.

- Views: how often a post was opened. If the same person opens it again, it counts again.
- Likes and comments: as many as there are now. They go down when somebody takes back a like or deletes a comment.
- Earnings: coins that your content has brought: tips, bounties, articles, answers, courses and groups, on the day they were paid. A live course counts on the day it ends, and what a group earns on the day it's moved to your wallet.
- The number after “Today” is the difference from yesterday, and the arrow says which way.
- A day begins at midnight in your phone's time zone.

Small figures are normal at the beginning. A month tells you more than a day.
---
QUALIFICATION_TYPES | zh_CN | 可以认证的资格

通过认证后，你的头像旁会出现对应的标志，读者点一下就能看到它的含义。

- 证券分析师
- 基金经理
- 期货投资顾问
- 经济学者
- 注册会计师
- 财经媒体人

请上传证书的清晰照片：四角完整，姓名和编号看得清，没有反光。照片不超过 5 MB。

资格过期或被撤销后，标志也会取消。
---
QUALIFICATION_TYPES | zh_TW | 可以認證的資格

通過認證後，你的頭像旁會出現對應的標誌，讀者點一下就能看到它的含義。

- 證券分析師
- 基金經理
- 期貨投資顧問
- 經濟學者
- 註冊會計師
- 財經媒體人

請上傳證書的清晰照片：四角完整，姓名和編號看得清，沒有反光。照片不超過 5 MB。

資格過期或被撤銷後，標誌也會取消。
---
QUALIFICATION_TYPES | en_US | Qualifications we accept

Once yours is confirmed, its badge appears beside your picture. Readers can tap it to learn what it means.

- Securities analyst
- Fund manager
- Futures adviser
- Economist
- Certified public accountant
- Financial journalist

Please upload a clear photo of your certificate: all four corners, with readable name and number, and without reflections. It can have up to 5 MB.

When a qualification expires or is withdrawn, its badge goes, too.
---
REAL-NAME_AUTHENTICATION | zh_CN | 实名认证说明

实名认证用来确认账号背后是你本人。申请成为创作者时需要它。

## 需要准备

- 身份证正反两面的照片，四角完整，没有遮挡。
- 与身份证一致的姓名。

## 请注意

- 系统会识别证件上的文字。请核对一遍，认不出的自己填写。
- 一个身份只能认证一个账号。
- 证件照片不会公开，也不会出现在你的主页上。
---
REAL-NAME_AUTHENTICATION | zh_TW | 實名認證說明

實名認證用來確認帳號背後是你本人。申請成為創作者時需要它。

## 需要準備

- 身分證正反兩面的照片，四角完整，沒有遮擋。
- 與身分證一致的姓名。

## 請注意

- 系統會識別證件上的文字。請核對一遍，認不出的自己填寫。
- 一個身分只能認證一個帳號。
- 證件照片不會公開，也不會出現在你的主頁上。
---
REAL-NAME_AUTHENTICATION | en_US | Confirming your identity

This is how we know that it is really you behind your account. You need it to become a creator.

## What you need

- Photos of both sides of your identity card, with all four corners and nothing covered.
- Your name as it stands on the card.

## Please note

- We read what we can from your card. Please check it, and type in what is missing.
- One identity can confirm one account.
- The photos aren't public and don't appear on your profile.
---
BANK_CARD_SAMPLE | zh_CN | 银行卡照片示例

请拍有卡号的那一面：

[card]

- 卡片占满画面，四角都在。
- 卡号和银行名称看得清，没有反光。
- 只能绑定你本人的储蓄卡。

卡号会自动识别，提交前请核对一遍。确认后照片会删除，我们只保留卡号的最后四位。
---
BANK_CARD_SAMPLE | zh_TW | 銀行卡照片示例

請拍有卡號的那一面：

[card]

- 卡片佔滿畫面，四角都在。
- 卡號和銀行名稱看得清，沒有反光。
- 只能綁定你本人的儲蓄卡。

卡號會自動識別，提交前請核對一遍。確認後照片會刪除，我們只保留卡號的最後四位。
---
BANK_CARD_SAMPLE | en_US | A sample photo of a bank card

Take the side with the number:

[card]

- The card fills the picture, with all four corners.
- Number and bank are readable, without reflections.
- It has to be a debit card of your own.

The number is read from the photo. Please check it before you submit. The photo is deleted then, and we keep only the last four digits.
`;
