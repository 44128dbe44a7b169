import { id, operation } from '../define.ts';
import type { RtcJoinToken } from './actions.ts';
import type { RtcApplyState } from './room.ts';

/** Speaking with the teacher of a live course. */
export const rtcApply = {
  'live/rtc_apply/user_apply_rtc': operation<null>()({ arrangement_id: id }),
  'live/rtc_apply/user_cancel_rtc': operation<null>()({ arrangement_id: id }),
  'live/rtc_apply/user_remove_rtc': operation<null>()({ arrangement_id: id }),
  'live/rtc_apply/get_rtc_status': operation<{ is_rtc: RtcApplyState }>()({ arrangement_id: id }),
  /** For whom the teacher has accepted. */
  'live/ali_rtc/apply_rtc_token': operation<RtcJoinToken>()({ rid: id }),
};
