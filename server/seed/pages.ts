import type { Database } from '../db/database.ts';

const days = 86_400;

const pages: [code: string, lang: string, title: string, paragraphs: string[]][] = [
  [
    'PRIVACY_POLICY',
    'zh_CN',
    'Vantorelle 隐私政策',
    [
      '我们只在为你提供服务所必需的范围内处理你的信息。本政策说明我们收集什么、为什么收集，以及你可以怎样管理它们。',
      '<b>我们收集的信息</b>',
      '注册与登录：手机号码和你设置的密码。密码只以加盐散列的形式保存，我们的员工也无法看到原文。',
      '你主动发布的内容：帖子、评论、图片、投票与晒单。除仅圈内可见的内容外，它们对所有用户公开。',
      '设备信息：设备型号、系统版本和推送标识，用于发送你订阅的通知和排查故障。',
      '<b>我们不会做的事</b>',
      '我们不会出售你的个人信息，不会读取你的通讯录，也不会在你不知情时录音或拍照。',
      '<b>你的权利</b>',
      '你可以随时查看、更正自己的资料，关闭相关推荐，或在设置中注销账号。注销后，你的登录状态会在所有设备上立即失效。',
      '如果对本政策有任何疑问，请通过在线客服与我们联系。',
    ],
  ],
  [
    'PRIVACY_POLICY',
    'zh_TW',
    'Vantorelle 隱私政策',
    [
      '我們只在為你提供服務所必需的範圍內處理你的資訊。本政策說明我們收集什麼、為什麼收集，以及你可以怎樣管理它們。',
      '<b>我們收集的資訊</b>',
      '註冊與登入：手機號碼和你設定的密碼。密碼只以加鹽雜湊的形式保存，我們的員工也無法看到原文。',
      '你主動發布的內容：貼文、評論、圖片、投票與曬單。除僅圈內可見的內容外，它們對所有使用者公開。',
      '裝置資訊：裝置型號、系統版本和推播識別碼，用於發送你訂閱的通知和排查故障。',
      '<b>我們不會做的事</b>',
      '我們不會出售你的個人資訊，不會讀取你的通訊錄，也不會在你不知情時錄音或拍照。',
      '<b>你的權利</b>',
      '你可以隨時查看、更正自己的資料，關閉相關推薦，或在設定中註銷帳號。註銷後，你的登入狀態會在所有裝置上立即失效。',
      '如果對本政策有任何疑問，請透過線上客服與我們聯絡。',
    ],
  ],
  [
    'PRIVACY_POLICY',
    'en_US',
    'Vantorelle privacy policy',
    [
      'We use your information only where our services need it. This policy explains what we collect, why we collect it, and how you stay in control.',
      '<b>What we collect</b>',
      'Signing up and logging in: your phone number and password. We store the password only as a salted hash, so not even our staff can read it.',
      'What you publish: posts, comments, pictures, votes and trades. Everybody can see them, except for what you share within a group only.',
      'Your device: its model, its system version and its push registration. We use them to send the notifications you asked for and to track down faults.',
      '<b>What we never do</b>',
      'We never sell your personal information, read your address book, or record sound or pictures without your knowledge.',
      '<b>Your rights</b>',
      'You can view and correct your information, turn off related posts, or close your account in the settings at any time. Closing your account logs you out on all devices at once.',
      'If you have any questions about this policy, please contact customer service.',
    ],
  ],
  [
    'USER_AGREEMENT',
    'zh_CN',
    'Vantorelle 用户协议',
    [
      '欢迎使用 Vantorelle。注册即表示你同意遵守本协议。',
      '社区内的观点仅代表作者本人，不构成投资建议。交易有风险，请独立判断。',
      '请尊重他人：不发布虚假行情、喊单收费或人身攻击的内容。',
      '金币仅可在社区内使用，付费内容一经阅读不予退还。',
    ],
  ],
  [
    'USER_AGREEMENT',
    'zh_TW',
    'Vantorelle 使用者協議',
    [
      '歡迎使用 Vantorelle。註冊即表示你同意遵守本協議。',
      '社群內的觀點僅代表作者本人，不構成投資建議。交易有風險，請獨立判斷。',
      '請尊重他人：不發布虛假行情、喊單收費或人身攻擊的內容。',
      '金幣僅可在社群內使用，付費內容一經閱讀不予退還。',
    ],
  ],
  [
    'USER_AGREEMENT',
    'en_US',
    'Vantorelle user agreement',
    [
      'Welcome to Vantorelle. By signing up, you agree to these terms.',
      'Views shared in the community are those of their authors alone and are not investment advice. Trading carries risk, so please use your own judgement.',
      'Respect others: don’t post false prices, sell trading signals or attack people.',
      'Gold coins can only be used within the community. Paid content can’t be refunded once you have read it.',
    ],
  ],
];

export function seedPages(db: Database, now: number): void {
  for (const [column_code, lang, title, paragraphs] of pages) {
    const content = paragraphs.map((text) => `<p>${text}</p>`).join('');
    db.insert('cms_articles', { column_code, lang, title, content, page_at: now - 90 * days });
  }
}
