import { id, operation, optionalText } from '../define.ts';

export const groupBansend = {
  /** Times are the phone's, as "yyyy-MM-dd HH:mm:ss". Until `etime` the member can't write in the circle. */
  'community/group_bansend/ban_send': operation<null>()({
    group_id: id,
    ban_uid: id,
    btime: optionalText,
    etime: optionalText,
  }),
  'community/group_bansend/cancel_ban': operation<null>()({ group_id: id, ban_uid: id }),
};
