import type { LiveRoomCourse } from '../../contract/live/room.ts';
import type { Call } from '../base/call.ts';
import type { CourseRow } from './records.ts';

/** Who speaks with the teacher, and whether this viewer may. */
export function microphoneOf(
  _course: CourseRow,
  _call: Call,
): Pick<LiveRoomCourse, 'rtc_status' | 'is_rtc' | 'rtc_user'> {
  return { rtc_status: 0, is_rtc: 0, rtc_user: [] };
}
