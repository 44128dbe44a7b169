/*
 * Fills the shop, then gives three accounts points and a history of orders. The catalogue is a
 * list whose order matters: an order names its goods by their place in it, which is also the id
 * they get when the table starts out empty. Every order becomes a row of its own first, and its
 * price is then booked under that row's id, points as a negative entry and coins through the
 * ledger.
 */
import { randomBytes } from 'node:crypto';
import { pay } from '../base/coins/ledger.ts';
import { day } from '../base/durations.ts';
import type { Message } from '../base/refusal.ts';
import type { GoodsType } from '../base/rewards/goods.ts';
import type { Database, Value } from '../db/database.ts';
import { goodsAddress, previewAddress, sceneAddress, type SceneKind, soldPictureAddress } from '../files/addresses.ts';

/**
 * One entry of the catalogue. The texts and the images are stored as JSON, the other members go
 * into their columns unchanged.
 */
interface Goods {
  type: GoodsType;
  name: Message;
  images: string[];
  /**
   * How the price is paid: '1' in points, '2' in coins, '3' in both together, '4' in either one.
   * The orders below show it: goods 2 cost 30 coins once and 1500 points another time, goods 5
   * took 20 coins and 1200 points.
   */
  exchange_type: '1' | '2' | '3' | '4';
  score?: number;
  /**
   * The price in coins, which may have a fraction, as 15.5 does.
   */
  dianquan?: number;
  /**
   * A factor on the price, not a part taken off: the mug at 0.8 costs 1200 points instead of 1500
   * and 20 coins instead of 25.
   */
  discount?: number;
  /**
   * Pieces left; 0 puts goods on show that are sold out.
   */
  remain: number;
  limited?: '1';
  is_recommended?: 1;
  level?: number;
  for_qualified?: 1;
  for_certified?: 1;
  /**
   * Places added for an expansion, the factor for a boost.
   */
  amount?: number;
  /**
   * Days from the purchase until the order ends. Goods without it give orders that have no end.
   */
  days?: number;
  description?: Message;
  exchange_desc?: Message;
  use_desc?: Message;
  /**
   * Address of the whole picture, made from random bytes that are drawn when the module loads.
   * `images` holds only the preview.
   */
  illustration?: string;
}

/**
 * The three texts are simplified Chinese, traditional Chinese and English, in this order.
 */
const inOrders: Message = [
  '<p>兑换后在“我的订单”里使用，选择一个你是圈主的圈子，立即生效。</p>',
  '<p>兌換後在「我的訂單」裡使用，選擇一個你是圈主的圈子，立即生效。</p>',
  '<p>Use it from your orders: choose a group that you own, and the places are there at once.</p>',
];
const withProfile: Message = [
  '<p>在“我的订单”里点使用，保存修改时扣除一张。取消修改不会用掉它。</p>',
  '<p>在「我的訂單」裡點使用，儲存修改時扣除一張。取消修改不會用掉它。</p>',
  '<p>Use it from your orders. It is spent when the change is saved, and stays yours if you cancel.</p>',
];
const sentSoon: Message = [
  '<p>兑换后三个工作日内寄出，运费由我们承担。</p>',
  '<p>兌換後三個工作日內寄出，運費由我們承擔。</p>',
  '<p>Sent within three working days. Delivery is on us.</p>',
];
const toSave: Message = [
  '<p>兑换后即可保存原图，随时可以再次下载。供个人收藏使用。</p>',
  '<p>兌換後即可儲存原圖，隨時可以再次下載。供個人收藏使用。</p>',
  '<p>You can save the picture right after the exchange, and again at any time. For your own collection.</p>',
];

/**
 * `rest` is spread last, so a card can replace what is set here: the one with 500 places changes
 * exchange_type to '2'. `remain` has no default and must be given.
 */
const places = (amount: number, rest: Partial<Goods> & Pick<Goods, 'remain'>): Goods => ({
  type: 'expansion',
  name: [`圈子扩容卡 · 加 ${amount} 位成员`, `圈子擴容卡 · 加 ${amount} 位成員`, `${amount} more places in a group`],
  images: [goodsAddress('expansion')],
  exchange_type: '4',
  amount,
  days: 90,
  use_desc: inOrders,
  ...rest,
});

/** A part of the picture is on show; the whole one is what one pays for. */
const illustration = (name: Message, [kind, seed]: [SceneKind, number], rest: Partial<Goods>): Goods => ({
  type: 'illustration',
  name,
  images: [previewAddress(kind, seed)],
  illustration: soldPictureAddress(randomBytes(12)),
  exchange_type: '1',
  remain: 2027,
  exchange_desc: toSave,
  ...rest,
});

/** New ones go to the end: the ids stay. */
const catalogue: Goods[] = [
  places(200, { score: 5000, dianquan: 99, remain: 120, is_recommended: 1 }),
  places(50, { score: 1500, dianquan: 30, remain: 400 }),
  {
    type: 'name',
    name: ['姓名修改卡', '姓名修改卡', 'Name change card'],
    images: [goodsAddress('name')],
    exchange_type: '4',
    score: 600,
    dianquan: 9,
    remain: 999,
    is_recommended: 1,
    description: [
      '<p>修改一次姓名。第一次填写不需要它，昵称随时可以改。</p>',
      '<p>修改一次姓名。第一次填寫不需要它，暱稱隨時可以改。</p>',
      '<p>Changes your first and last name once. The first time is free, and so is your nickname.</p>',
    ],
    use_desc: withProfile,
  },
  {
    type: 'photo',
    name: ['头像卡', '頭像卡', 'Photo change card'],
    images: [goodsAddress('photo')],
    exchange_type: '1',
    score: 40,
    remain: 999,
    description: [
      '<p>更换一次头像。4 级以上的用户不需要它。</p>',
      '<p>更換一次頭像。4 級以上的用戶不需要它。</p>',
      "<p>Changes your photo once. From level 4 on you don't need it.</p>",
    ],
    use_desc: withProfile,
  },
  {
    type: 'parcel',
    name: ['年度复盘马克杯', '年度復盤馬克杯', 'Mug of the year in review'],
    images: [goodsAddress('mug'), goodsAddress('mug-behind'), sceneAddress('desk', 27, 'square')],
    exchange_type: '3',
    score: 1500,
    dianquan: 25,
    discount: 0.8,
    remain: 36,
    limited: '1',
    description: [
      '<p>杯身那条线是去年所有人净值曲线的平均。350 毫升，可进微波炉。</p>',
      '<p>杯身那條線是去年所有人淨值曲線的平均。350 毫升，可進微波爐。</p>',
      "<p>The line on it is the average of everybody's equity curve last year. 350 ml, fit for the microwave.</p>",
    ],
    exchange_desc: sentSoon,
  },
  {
    type: 'parcel',
    name: ['交易计划本', '交易計畫本', 'Trading planner'],
    images: [goodsAddress('book'), goodsAddress('book-inside')],
    exchange_type: '3',
    score: 900,
    dianquan: 10,
    remain: 212,
    is_recommended: 1,
    description: [
      '<p>左页写计划，右页写结果，中间不留借口的位置。192 页，平摊不回弹。</p>',
      '<p>左頁寫計畫，右頁寫結果，中間不留藉口的位置。192 頁，平攤不回彈。</p>',
      '<p>The plan on the left, the result on the right, and no room for excuses between them. 192 pages that lie flat.</p>',
    ],
    exchange_desc: sentSoon,
  },
  illustration(['纪念插画《守夜》', '紀念插畫《守夜》', 'Illustration “Night watch”'], ['sunrise', 6], {
    score: 80,
    is_recommended: 1,
  }),
  illustration(['纪念插画《开盘之前》', '紀念插畫《開盤之前》', 'Illustration “Before the bell”'], ['sunrise', 2], {
    exchange_type: '2',
    dianquan: 15.5,
    discount: 0.9,
  }),
  illustration(['纪念插画《跨年》', '紀念插畫《跨年》', "Illustration “New Year's Eve”"], ['city', 5], {
    score: 50,
    remain: 0,
    limited: '1',
  }),
  places(500, { exchange_type: '2', dianquan: 199, remain: 60, level: 9, for_qualified: 1, for_certified: 1 }),
  {
    type: 'parcel',
    name: ['研究员签名计划本', '研究員簽名計畫本', 'Planner signed by our analysts'],
    images: [goodsAddress('book'), goodsAddress('book-inside')],
    exchange_type: '1',
    score: 2400,
    remain: 8,
    limited: '1',
    level: 6,
    exchange_desc: sentSoon,
  },
  {
    type: 'makeup',
    name: ['补签卡', '補簽卡', 'Make-up card'],
    images: [goodsAddress('sign')],
    exchange_type: '1',
    score: 60,
    remain: 999,
    is_recommended: 1,
    description: [
      '<p>补上本周漏掉的一天签到。</p>',
      '<p>補上本週漏掉的一天簽到。</p>',
      '<p>Makes up for a day of this week on which you missed the check-in.</p>',
    ],
    use_desc: [
      '<p>在任务中心点一下漏掉的那一天。</p>',
      '<p>在任務中心點一下漏掉的那一天。</p>',
      '<p>Open your tasks and tap the day that you missed.</p>',
    ],
  },
  {
    type: 'boost',
    name: ['经验加速卡 · 2 倍', '經驗加速卡 · 2 倍', 'Double experience'],
    images: [goodsAddress('boost')],
    exchange_type: '4',
    score: 300,
    dianquan: 5,
    remain: 999,
    amount: 2,
    days: 30,
    description: [
      '<p>使用后 24 小时内，获得的经验翻倍。</p>',
      '<p>使用後 24 小時內，獲得的經驗翻倍。</p>',
      '<p>For 24 hours everything you do brings twice the experience.</p>',
    ],
    use_desc: [
      '<p>在“我的等级”里使用，一次一张。</p>',
      '<p>在「我的等級」裡使用，一次一張。</p>',
      '<p>Use it on your level page, one at a time.</p>',
    ],
  },
];

const [reader, economist, trader] = [1001, 1002, 1003];

/** What the accounts to sign in with have got before: an order of each kind and state. */
const orders: {
  uid: number;
  /**
   * Place in the catalogue, counted from 1. Goods put in before the end would shift what the
   * orders point to.
   */
  goods: number;
  ago: number;
  /**
   * What was really paid, with the discount taken into account: goods 8 cost 15.5 * 0.9 = 13.95.
   */
  coins?: number;
  score?: number;
  /**
   * More columns of the order. `used_at` is given in days before now and is turned into a time on
   * insertion.
   */
  rest?: Record<string, Value>;
}[] = [
  { uid: economist, goods: 2, ago: 12, coins: 30 },
  { uid: economist, goods: 1, ago: 5, coins: 99 },
  { uid: economist, goods: 3, ago: 190, coins: 9, rest: { used_at: 189 } },
  { uid: economist, goods: 5, ago: 40, coins: 20, score: 1200, rest: { used_at: 38, logistics: 'SF1092837465012' } },
  { uid: economist, goods: 2, ago: 120, score: 1500 },
  { uid: economist, goods: 8, ago: 60, coins: 13.95 },
  { uid: reader, goods: 7, ago: 21, score: 80 },
  { uid: trader, goods: 3, ago: 9, coins: 9 },
  { uid: trader, goods: 12, ago: 3, score: 60 },
  { uid: trader, goods: 13, ago: 3, score: 300 },
  { uid: economist, goods: 13, ago: 2, coins: 5 },
];

/**
 * What each account had before its orders. The points spent below must stay within it: 12,400 less
 * 1200 and 1500 leaves 9700.
 */
const points = { [reader]: 3150, [economist]: 12_400, [trader]: 1480 };

export function seedGoods(db: Database, now: number): void {
  for (const { name, images, description, exchange_desc, use_desc, ...goods } of catalogue) {
    // Absent texts are dropped, so that their columns are left out of the insert.
    const texts = Object.entries({ name, images, description, exchange_desc, use_desc })
      .filter(([, text]) => text)
      .map(([member, text]) => [member, JSON.stringify(text)]);
    db.insert('goods', { ...goods, ...(Object.fromEntries(texts) as Record<string, string>) });
  }
  // 300 days lie before the oldest order, so the points are there before any are spent.
  for (const [uid, amount] of Object.entries(points))
    db.insert('points', { uid, amount, reason: 'earlier', granted_at: now - 300 * day });
  for (const { uid, goods, ago, coins = 0, score = 0, rest = {} } of orders) {
    // Moves the purchase back by a further 4000 to 39,999 seconds, depending on the goods, so that
    // orders of one day differ: goods 12 go back 27,028 seconds and goods 13 go back 34,947.
    const bought_at = now - ago * day - 4000 - ((goods * 7919) % 36_000);
    const { days } = catalogue[goods - 1] ?? {};
    // Coins are kept in hundredths here, 13.95 as 1395, and rounded because the product may not be
    // exact. `used_at` has to follow `...rest`, or the number of days would be stored as the time.
    // With `days` at 90, the order of goods 2 from 120 days ago has already ended.
    const id = db.insert('user_goods', {
      uid,
      goods_id: goods,
      score,
      coins: Math.round(coins * 100),
      bought_at,
      end_at: days ? bought_at + days * day : null,
      ...rest,
      used_at: rest['used_at'] ? now - Number(rest['used_at']) * day : null,
      logistics_company: rest['logistics'] ? '顺丰速运' : '',
    });
    if (score) db.insert('points', { uid, amount: -score, reason: 'goods', subject: id, granted_at: bought_at });
    // The ledger takes whole coins with their fraction, not the hundredths of the row above. The
    // order's id in requestId keeps two orders of the same goods apart.
    if (coins) pay(db, bought_at, { from: uid, coins, reason: 'goods', subject: id, requestId: `goods ${id}` });
  }
}
