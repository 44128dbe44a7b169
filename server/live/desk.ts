/*
 * Carries out what a teacher does in his room: switching the stream, letting speakers in and out,
 * muting, deleting messages and giving advice. deskOf turns a room number into a call in the name
 * of the room's owner together with the present course, and each entry of deeds works on that
 * pair. Most deeds first write to the database and then tell the room or a single visitor, so
 * whoever asks again after the message finds the new state.
 */
import { randomBytes } from 'node:crypto';
import type { RtcJoinToken } from '../../contract/live/actions.ts';
import { Call, type World } from '../base/call.ts';
import { perWorld } from '../base/per-world.ts';
import { escaped } from '../base/texts.ts';
import { tellRoom, tellVisitor } from './audience.ts';
import { acceptSpeaker, removeSpeaker } from './channel.ts';
import type { CourseRow } from './records.ts';
import { presentCourse } from './room.ts';
import { tellStream } from './stream.ts';

/**
 * In seconds, like the times of the calls.
 */
const tenMinutes = 600;

const keys = perWorld(() => randomBytes(16).toString('hex'));
/** Whoever knows it teaches: only `npm run push -- desk` tells. */
export const deskPath = (world: World): string => `/desk/${keys(world)}/`;

/** What the teacher of a room does at his desk. */
export interface DeskCall {
  /**
   * Speaks for the owner of the room, whatever request led here.
   */
  call: Call;
  /**
   * As it was when the desk was made: a deed that changes the row doesn't change this object.
   */
  course: CourseRow;
}

/**
 * What comes along with a button. The id is a person for the deeds about speakers and mutes, but a
 * message for "delete".
 */
interface Said {
  /** Whom or what it concerns. */
  id: number;
  /**
   * Only "advise" reads it.
   */
  text: string;
}

/**
 * Gives undefined for a room that doesn't exist, so callers must check before they run a deed.
 */
export function deskOf(world: World, rid: number): DeskCall | undefined {
  const viewer = world.db.count('SELECT uid FROM live_rooms WHERE rid = ?', rid);
  if (!viewer) return undefined;
  // No visitor's request stands behind this call, so its viewer is set by hand to the owner just
  // read.
  const call = new Call(world, { token: '', installId: '', viewer, language: 'zh_CN', timeZone: 'Asia/Shanghai' });
  return { call, course: presentCourse(call, rid) };
}

/** Lets the teacher himself into the channel. */
export const ownToken = ({ call, course }: DeskCall): RtcJoinToken & { uid: string } => ({
  ...acceptSpeaker(call, course, course.uid, call.now),
  uid: String(course.uid),
});

/**
 * Keeps whether viewers may ask to speak, 0 for closed, 1 for open and 2 for full, and tells
 * everybody in the room.
 */
function open({ call, course }: DeskCall, rtc_status: 0 | 1 | 2): void {
  call.db.run('UPDATE live_courses SET rtc_status = ? WHERE id = ?', rtc_status, course.id);
  tellRoom(call, course.rid, { action: 'rtc-open-connect', rtc_content: { rtc_status } });
}

function mute({ call, course }: DeskCall, uid: number, seconds?: number): void {
  // With 600 seconds at time 1000 the mute ends at 1600 and is told as type "0". Without seconds
  // etime is 0: the row then gets a null end, and the visitor is told type "1".
  const etime = seconds ? call.now + seconds : 0;
  // REPLACE makes the latest mute count where the person has one in this room already: a mute for
  // a while can take the place of one without end.
  call.db.run('INSERT OR REPLACE INTO live_mutes (rid, uid, end_at) VALUES (?, ?, ?)', course.rid, uid, etime || null);
  tellVisitor(call, course.rid, uid, { action: 'ban-me-send', data: { type: etime ? '0' : '1', etime } });
}

/** By the names of the buttons. */
export const deeds: Record<string, (desk: DeskCall, said: Said) => void> = {
  stream: ({ call, course }) => {
    // The button is a switch: each press turns the value of the course around.
    const is_off = course.is_off ? 0 : 1;
    call.db.run('UPDATE live_courses SET is_off = ? WHERE id = ?', is_off, course.id);
    // The course still holds the old is_off, so the new one is laid over a copy.
    tellStream(call, { ...course, is_off }, call.now);
  },
  closed: (desk) => open(desk, 0),
  open: (desk) => open(desk, 1),
  full: (desk) => open(desk, 2),
  invite: ({ call, course }, { id }) => {
    const token = acceptSpeaker(call, course, id, call.now);
    // The token goes to the invited person alone, not to the room.
    tellVisitor(call, course.rid, id, { action: 'agree-user-rtc', ...token });
  },
  // This and the next two remove the speaker in the same way and differ only in the action that is
  // passed on.
  cut: ({ call, course }, { id }) => removeSpeaker(call, course, id, 'live-out-microphone'),
  remove: ({ call, course }, { id }) => removeSpeaker(call, course, id, 'teacher-out-rtc'),
  expel: ({ call, course }, { id }) => removeSpeaker(call, course, id, 'admin-out-rtc'),
  mute: (desk, { id }) => mute(desk, id),
  'mute-a-while': (desk, { id }) => mute(desk, id, tenMinutes),
  // Removes the row, whether the mute had an end or not. Unlike muting, this sends no message.
  unmute: ({ call, course }, { id }) =>
    void call.db.run('DELETE FROM live_mutes WHERE rid = ? AND uid = ?', course.rid, id),
  'mute-room': ({ call, course }) => {
    call.db.run('UPDATE live_rooms SET is_muted = 1 WHERE rid = ?', course.rid);
    tellRoom(call, course.rid, { action: 'ban-all-msg' });
  },
  'unmute-room': ({ call, course }) => void call.db.run('UPDATE live_rooms SET is_muted = 0 WHERE rid = ?', course.rid),
  delete: ({ call, course }, { id }) => {
    // The room number keeps a desk from deleting messages of other rooms, and the check of "gone"
    // leaves a message that its writer has withdrawn as it is.
    call.db.run(`UPDATE live_messages SET gone = 'deleted' WHERE id = ? AND rid = ? AND gone = ''`, id, course.rid);
    tellRoom(call, course.rid, { action: 'live-del-message', id: String(id) });
  },
  advise: ({ call, course }, { text }) => {
    // Escaped once here, so the stored advice and the one sent to the room are the same text.
    // Blank advice is dropped and the earlier one stays.
    const desc = escaped(text.trim());
    if (!desc) return;
    // A room holds one piece of advice: the new one overwrites the last, and the lecture's final
    // slide reads it from here.
    call.db.run('UPDATE live_rooms SET advice = ?, advised_at = ? WHERE rid = ?', desc, call.now, course.rid);
    tellRoom(call, course.rid, { action: 'live-teacher-advise', teacher: { nickname: course.nickname }, desc });
  },
};
