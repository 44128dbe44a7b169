/*
 * Works out how the microphone of a course stands for one viewer: whether applications are open,
 * how far his own has got, and who is on air. The opening follows from the clock, the viewer's
 * state from his row in live_speakers.
 */
import type { LiveRoomCourse, RtcApplyState } from '../../contract/live/room.ts';
import type { Call } from '../base/call.ts';
import { coHosts } from './channel.ts';
import { type CourseRow, stateOf } from './records.ts';

/** Nobody applies for a course that isn't held now. */
export const openingOf = (course: CourseRow, now: number): 0 | 1 | 2 =>
  stateOf(course, now) === 'running' ? course.rtc_status : 0;

/**
 * Any other state, such as 'lost', comes out as 0, just as for somebody who has no row.
 */
const states: Record<string, RtcApplyState> = { applied: 1, accepted: 1, speaking: 2 };

export function stateOfSpeaker({ db, viewer }: Call, { id }: Pick<CourseRow, 'id'>): RtcApplyState {
  // A guest is looked up as uid 0.
  const speaker = db.get<{ state: string }>(
    'SELECT state FROM live_speakers WHERE course_id = ? AND uid = ?',
    id,
    viewer ?? 0,
  );
  return states[speaker?.state ?? ''] ?? 0;
}

/** Who speaks with the teacher, and whether this viewer may. */
export const microphoneOf = (
  course: CourseRow,
  call: Call,
): Pick<LiveRoomCourse, 'rtc_status' | 'is_rtc' | 'rtc_user'> => ({
  rtc_status: openingOf(course, call.now),
  is_rtc: stateOfSpeaker(call, course),
  rtc_user: coHosts(call.db, course),
});
