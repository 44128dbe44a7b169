import { type Flag, id, operation, optionalId, optionalText, page, pageSize, requestId, text } from '../define.ts';

/** Goods of the points shop, with flags for whoever asks. For guests all of them are "1": their buttons ask for the login. */
export interface ScoreGoods {
  id: string;
  name: string;
  image: string;
  images: string[];
  score: string;
  dianquan: string;
  /** The part of both prices that is to be paid. */
  discount: string;
  /** "1" points, "2" gold coins, "3" both, "4" one of them. */
  exchange_type: '1' | '2' | '3' | '4';
  remain: string;
  limited: Flag;
  /** "1" a card, "2" a parcel, "3" an illustration. */
  cate_id: '1' | '2' | '3';
  /** "1": the user can exchange it, as far as his points and coins reach. "2": it's sold out, or not for him. */
  status: '1' | '2';
  is_score: Flag;
  is_dianquan: Flag;
  is_level: Flag;
  /** "0" for every level. */
  level: string;
  is_qualification: Flag;
  is_real_name: Flag;
  /**
   * Why this card would bring the user nothing: photos are free for him, as is his first photo or name, he owns no circle,
   * his level is the highest, or he has signed in on every day of the week.
   */
  needless: '' | 'photo' | 'first' | 'circle' | 'level' | 'signed';
  /** HTML. */
  description: string;
  exchange_desc: string;
  use_desc: string;
  /** The picture that an illustration delivers, only for who has got it. */
  illustration?: string;
}

export interface ScoreGoldSummary {
  current_score: string;
  used_score: string;
  user_dianquan: string;
}

export const scoreGoods = {
  'achievement/score_goods/score_gold': operation<ScoreGoldSummary>()({}),
  'achievement/score_goods/get_recommend': operation<ScoreGoods[]>()({}),
  'achievement/score_goods/get': operation<ScoreGoods[]>()({
    page,
    pageSize,
    /** Empty for all. */
    cate_id: optionalText,
    btime_limit: optionalText,
    /** Only this one. */
    score_goods_id: optionalId,
  }),
  /** Pays for it and makes an order; `score` and `dianquan` are what the user was told that it costs. */
  'achievement/score_goods/exchange': operation<{ order_id: string }>()({
    score_goods_id: id,
    /** Of goods for one of both: which one. */
    pay_type: optionalText,
    score: text,
    dianquan: text,
    /** Where a parcel goes. */
    address_id: optionalId,
    request_id: requestId,
  }),
};
