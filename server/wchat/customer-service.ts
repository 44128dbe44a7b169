/*
 * Turns a customer's question into a ready-made reply. `serviceAnswer` tests the question against
 * a fixed list of patterns and takes the first that fits, swaps in another reply when the topic
 * needs accounts that the institution doesn't keep, and falls back to a random request for more
 * detail when nothing fits. The language of the reply is read from the characters of the question
 * itself. Nothing is stored between calls, so a reply depends on one question alone.
 */
import { type Language, type Message, textIn } from '../base/refusal.ts';
import { pick } from '../files/drawings/random.ts';

interface Answer {
  /**
   * Without the g flag, so `test` starts at the beginning each time. With that flag these shared
   * patterns would remember a position from one customer's question to the next.
   */
  asked: RegExp;
  /**
   * The same reply three times, in this order: simplified Chinese, traditional Chinese, English.
   */
  texts: Message;
  /** Of those who keep accounts for their customers; others say that they have none. */
  isOnAccounts?: true;
}

/** The first one that fits is given. */
const answers: readonly Answer[] = [
  {
    asked: /推荐|推薦|建议|建議|买什么|買什麼|能买|能買|会涨|會漲|会跌|會跌|抄底|recommend|should i (buy|sell)|advice/i,
    texts: [
      '客服不能给投资建议。研究观点都发在我们的主页，看的时候请结合自己能承受的风险。',
      '客服不能給投資建議。研究觀點都發在我們的主頁，看的時候請結合自己能承受的風險。',
      "Customer service can't give investment advice. What our research thinks is on our profile; please weigh it against the risk you can bear.",
    ],
  },
  {
    asked: /投诉|投訴|骗|騙|赔|賠|太慢|complain|scam|fraud/i,
    texts: [
      '很抱歉让您不愉快。请写下事情发生的时间和经过，我按投诉登记，由专人处理。',
      '很抱歉讓您不愉快。請寫下事情發生的時間和經過，我按投訴登記，由專人處理。',
      "I'm sorry about that. Please write down when and how it happened. I'll register it as a complaint, and a colleague takes care of it.",
    ],
  },
  {
    asked: /密码|密碼|登录|登錄|登入|验证码|驗證碼|被锁|被鎖|锁定|鎖定|password|log ?in|sign in|locked/i,
    isOnAccounts: true,
    texts: [
      '请在登录页点“忘记密码”，用预留的手机号重设。任何人向您要密码或验证码，都请不要给，包括自称客服的人。',
      '請在登入頁點「忘記密碼」，用預留的手機號碼重設。任何人向您要密碼或驗證碼，都請不要給，包括自稱客服的人。',
      'Tap "Forgot password?" on the login page and set a new one with your phone number. Never give a password or a code to anybody, not even to people who say they are customer service.',
    ],
  },
  {
    asked: /出金|提现|提現|提領|取钱|取錢|到账|到帳|withdraw/i,
    isOnAccounts: true,
    texts: [
      '出金只能转到本人名下的银行卡。工作日提交，一般一到两个工作日到账；周末提交的，周一开始处理。',
      '出金只能轉到本人名下的銀行卡。工作日提交，一般一到兩個工作日到帳；週末提交的，週一開始處理。',
      'Withdrawals go only to a bank card in your own name, and usually take one or two business days. What you request on a weekend is handled from Monday on.',
    ],
  },
  {
    asked: /入金|充值|转入|轉入|存钱|存錢|deposit|top up|add money/i,
    isOnAccounts: true,
    texts: [
      '入金请用本人名下的银行卡，在账户页点“入金”。我们不会让您转到任何个人账户。',
      '入金請用本人名下的銀行卡，在帳戶頁點「入金」。我們不會讓您轉到任何個人帳戶。',
      "Please use a bank card in your own name, on your account's page. We never ask you to transfer money to a private account.",
    ],
  },
  {
    asked:
      /手续费|手續費|佣金|费用|費用|费率|費率|收费|收費|点差|點差|多少钱|多少錢|fee|commission|spread|cost|how much/i,
    isOnAccounts: true,
    texts: [
      '费用按品种和账户类型计算，开户前会给您完整的费率表，您同意以后才生效。',
      '費用按品種和帳戶類型計算，開戶前會給您完整的費率表，您同意以後才生效。',
      'Fees depend on the symbol and the kind of account. You get the whole list before you open one, and nothing applies until you agree.',
    ],
  },
  {
    asked: /杠杆|槓桿|保证金|保證金|爆仓|爆倉|强平|強平|margin|leverage/i,
    isOnAccounts: true,
    texts: [
      '保证金比例按品种公布，长假和重要数据前后可能上调。保证金不足时会先通知您，请留意短信。',
      '保證金比例按品種公布，長假和重要數據前後可能上調。保證金不足時會先通知您，請留意簡訊。',
      'Margins are published for each symbol, and may go up around holidays and important figures. If yours gets short, we tell you first: please watch for text messages.',
    ],
  },
  {
    asked: /身份证|身[份分]證|护照|護照|过期|過期|passport|expired/i,
    isOnAccounts: true,
    texts: [
      '证件要在有效期内。身份证过期的话请先换新证，港澳台和外籍客户可以用通行证或护照。',
      '證件要在有效期內。身分證過期的話請先換新證，港澳台和外籍客戶可以用通行證或護照。',
      'Your document has to be valid. Customers from other countries can use their passport.',
    ],
  },
  {
    asked: /开户|開戶|材料|资料|資料|注册|註冊|open(ing)? an? account|documents?|register/i,
    isOnAccounts: true,
    texts: [
      '开户要三样：本人有效身份证、本人名下的银行卡、正在使用的手机号。在手机上填写大约十分钟，审核一个工作日左右。',
      '開戶要三樣：本人有效身分證、本人名下的銀行卡、正在使用的手機號碼。在手機上填寫大約十分鐘，審核一個工作日左右。',
      'You need three things: a valid identity card, a bank card in your own name, and your phone number. It takes about ten minutes on the phone, and a business day to check.',
    ],
  },
  {
    asked:
      /几点|幾點|(服务|服務|工作|什么|什麼)(时间|時間)|周末|週末|上班|营业|營業|节假日|節假日|hours|weekend|when are you/i,
    texts: [
      '工作日白天都有人在。晚上和周末可以留言，下一个工作日按顺序回复。',
      '工作日白天都有人在。晚上和週末可以留言，下一個工作日按順序回覆。',
      "We're here during the day from Monday to Friday. Leave a message at any other time, and we answer on the next business day.",
    ],
  },
  {
    asked: /报告|報告|研报|研報|数据|數據|report|data/i,
    texts: [
      '公开的报告和数据都在我们的主页，每篇末尾写着来源和日期。',
      '公開的報告和數據都在我們的主頁，每篇末尾寫著來源和日期。',
      'Our public reports are on our profile, each with its sources and dates at the end.',
    ],
  },
  {
    asked: /谢|謝|好的|明白|知道了|thank|^ok\b/i,
    texts: [
      '不客气，有问题随时来问。',
      '不客氣，有問題隨時來問。',
      "You're welcome. Write again whenever you need us.",
    ],
  },
  {
    asked: /你好|您好|在吗|在嗎|有人|^(hello|hi|hey)\b/i,
    texts: ['您好，请问有什么可以帮您？', '您好，請問有什麼可以幫您？', 'Hello! How can we help you?'],
  },
];

/**
 * Replaces the replies marked `isOnAccounts` when the institution keeps no accounts. A question
 * about deposits then gets this text instead of instructions for a transfer.
 */
const withoutAccounts: Message = [
  '我们只做研究和内容，不开户，也不收客户的资金。如果有人用我们的名义让您开户或转账，请不要理会，并告诉我们。',
  '我們只做研究和內容，不開戶，也不收客戶的資金。如果有人用我們的名義讓您開戶或轉帳，請不要理會，並告訴我們。',
  "We publish research and keep no accounts or money for customers. If somebody asks you for either in our name, please don't do it, and tell us.",
];

/**
 * Used when no pattern fits. Each entry is a full set of three languages, so picking an entry
 * doesn't decide the language.
 */
const unclear: readonly Message[] = [
  [
    '抱歉，我没有完全明白。能换个说法，或者说说是在哪一步遇到的吗？',
    '抱歉，我沒有完全明白。能換個說法，或者說說是在哪一步遇到的嗎？',
    "Sorry, I'm not sure I understand. Could you put it another way, or tell me at which step it happened?",
  ],
  [
    '这一点我要多了解一些才能答准。请补充一下具体情况。',
    '這一點我要多了解一些才能答準。請補充一下具體情況。',
    'I need to know a little more to give you a right answer. Could you tell me the details?',
  ],
];

/**
 * Characters whose simplified form is different. One of them is enough to take a text for
 * traditional Chinese. Text made of characters common to both, such as 你好, shows no difference and
 * counts as simplified.
 */
const onlyTraditional = /[嗎請問費時間錢資證謝說還這個會開戶帳麼號點幾沒為買賣歡貴單]/;

/** Customers are answered as they write. */
function languageOf(text: string): Language {
  // Chinese characters are looked for first, so a mixed text such as "deposit 怎么" is answered in
  // Chinese. Without any, one Latin letter makes it English, and a text of digits, signs or emoji
  // alone, such as "123?", gets simplified Chinese.
  if (!/\p{Script=Han}/u.test(text)) return /[a-z]/i.test(text) ? 'en_US' : 'zh_CN';
  // 怎麼開戶 contains 麼, 開 and 戶, and gives zh_TW; 怎么开户 contains none of the listed characters and
  // gives zh_CN.
  return onlyTraditional.test(text) ? 'zh_TW' : 'zh_CN';
}

/** What an institution's customer service says to a customer. */
export function serviceAnswer(question: string, keepsAccounts: boolean): string {
  const answer = answers.find(({ asked }) => asked.test(question));
  // Stays undefined when no pattern fits, whether or not there are accounts. Entries without the
  // mark, such as complaints or opening hours, are given to customers of both kinds of
  // institution.
  const texts = answer?.isOnAccounts && !keepsAccounts ? withoutAccounts : answer?.texts;
  // The random pick runs only when there are no texts, so a question that fits a pattern gets the
  // same reply each time.
  return textIn(languageOf(question), texts ?? pick(Math.random, unclear));
}
