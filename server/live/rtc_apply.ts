/*
 * Takes a viewer from his application to the microphone and away again. His row in live_speakers
 * starts as 'applied', and a token is given once something else has moved it on; each handler
 * checks or changes that row. Applications name a course, while the token names a room and means
 * the course that presentCourse finds there.
 */
import type { rtcApply } from '../../contract/live/rtc_apply.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { acceptSpeaker, removeSpeaker } from './channel.ts';
import { openingOf, stateOfSpeaker } from './microphone.ts';
import { courseRow, mayWatch } from './records.ts';
import { presentCourse } from './room.ts';

export const rtcApplyHandlers: HandlersOf<typeof rtcApply> = {
  'live/rtc_apply/user_apply_rtc': ({ arrangement_id }, call) => {
    const uid = call.user();
    const course = courseRow(call, arrangement_id);
    if (!mayWatch(course, call)) {
      throw new Refusal(['购买课程后才能连麦', '購買課程後才能連麥', 'Buy this course to speak']);
    }
    // openingOf gives 0 outside the course's hours, so an application before the start or after
    // the end fails here too.
    if (openingOf(course, call.now) !== 1 || course.live_type !== 2 || course.uid === uid) {
      throw new Refusal(['老师现在不接受连麦申请', '老師現在不接受連麥申請', "The teacher isn't taking requests now"]);
    }
    // Applying twice changes nothing, and an accepted or speaking viewer isn't thrown back. Just a
    // 'lost' row starts over, and its old secret is emptied.
    call.db.run(
      `INSERT INTO live_speakers (course_id, uid, state, applied_at) VALUES (?, ?, 'applied', ?)
       ON CONFLICT DO UPDATE SET state = 'applied', secret = '' WHERE state = 'lost'`,
      course.id,
      uid,
      call.now,
    );
    return null;
  },

  'live/rtc_apply/user_cancel_rtc': ({ arrangement_id }, call) => {
    // Whoever is already speaking stays untouched; he leaves through user_remove_rtc.
    call.db.run(
      `DELETE FROM live_speakers WHERE course_id = ? AND uid = ? AND state IN ('applied', 'accepted')`,
      arrangement_id,
      call.user(),
    );
    return null;
  },

  'live/rtc_apply/user_remove_rtc': ({ arrangement_id }, call) => {
    removeSpeaker(call, courseRow(call, arrangement_id), call.user(), 'user-out-rtc');
    return null;
  },

  'live/rtc_apply/get_rtc_status': ({ arrangement_id }, call) => {
    call.user();
    return { is_rtc: stateOfSpeaker(call, { id: arrangement_id }) };
  },

  'live/ali_rtc/apply_rtc_token': ({ rid }, call) => {
    const uid = call.user();
    const course = presentCourse(call, rid);
    // 'lost' passes too, so a speaker whose line broke can fetch a token without applying again.
    const isAccepted = call.db.get(
      `SELECT 1 FROM live_speakers WHERE course_id = ? AND uid = ? AND state <> 'applied'`,
      course.id,
      uid,
    );
    if (!isAccepted) {
      throw new Refusal([
        '老师还没有邀请您连麦',
        '老師還沒有邀請您連麥',
        "The teacher hasn't invited you to speak yet",
      ]);
    }
    return acceptSpeaker(call, course, uid, call.now);
  },
};
