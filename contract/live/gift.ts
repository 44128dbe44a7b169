import { id, operation, optionalId, page, pageSize, requestId, text, whole } from '../define.ts';

export interface LiveGift {
  id: string;
  name: string;
  bigicon: string;
  /** Gold coins for one. */
  price: number;
}

/** A row of the rankings: who gave most in a room, or the teachers who got most. */
export interface LiveLeaderboardEntry {
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  gid: string;
  exp_level: number;
  /** Of the person in this row, in both rankings. */
  teacher_uid: string;
  /** To whom he gave. */
  teacher_nickename: string;
  /** Gold coins. */
  get_reward: string;
}

const ranking = {
  /** "week" or "month". */
  count_type: text,
  rid: id,
};

export const liveGift = {
  'live/gift/get_giftgroup': operation<LiveGift[]>()({ page, pageSize, uid: optionalId }),
  'live/gift/send': operation<null>()({
    rid: id,
    gift_id: id,
    num: whole,
    request_id: requestId,
  }),
  'live/gift/devoteLeaderboard': operation<LiveLeaderboardEntry[]>()(ranking),
  'live/gift/anchorLeaderboard': operation<LiveLeaderboardEntry[]>()(ranking),
};

export const liveReputation = {
  /** Hearts for a course, and so for who teaches it. */
  'live/reputation/add': operation<null>()({ arrangement_id: id, num: whole }),
};
