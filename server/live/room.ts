/*
 * Builds what a client needs to open a live room: the course that it shows, the address of the
 * stream, the chat's limits and its warnings. presentCourse settles first which course stands for
 * the room, and the rest of the record is derived from that row and this viewer. The applications
 * for the microphone use presentCourse too, so a token belongs to the course on show.
 */
import type { LiveRoom, liveRoom } from '../../contract/live/room.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { type Message, Refusal, textIn } from '../base/refusal.ts';
import { onlineAmount, visitorsOf } from './audience.ts';
import { microphoneOf } from './microphone.ts';
import { isRoomMuted, muteOf } from './mutes.ts';
import { type CourseRow, courseRow, mayWatch, presentFirst } from './records.ts';
import { streamAddress } from './stream.ts';

const risk: Message = [
  '直播内容为讲师个人观点，不构成投资建议。保证金交易可能亏掉全部本金，请按自己的承受能力决定。',
  '直播內容為講師個人觀點，不構成投資建議。保證金交易可能虧掉全部本金，請按自己的承受能力決定。',
  'What teachers say is their own view and no investment advice. Trading on margin can cost you all your money: decide by what you can afford to lose.',
];
const beneath: Message = [
  '请勿相信私下荐股、代客理财和加群邀请。遇到请举报。',
  '請勿相信私下薦股、代客理財和加群邀請。遇到請檢舉。',
  "Don't trust private tips, managed accounts or invitations to groups. Report them.",
];
/**
 * All of them are sent, in this order, in the language of the call.
 */
const reminders: Message[] = [
  ['别人的仓位不是你的计划。', '別人的倉位不是你的計畫。', "Somebody else's position isn't your plan."],
  [
    '过去的收益不代表未来。下单前先写好退出条件。',
    '過去的收益不代表未來。下單前先寫好退出條件。',
    'Past gains say nothing about future ones. Write down your exit before you enter.',
  ],
  ['只用亏得起的钱交易。', '只用虧得起的錢交易。', 'Trade only with money that you can afford to lose.'],
];
const noRoom: Message = ['直播间不存在', '直播間不存在', "This live room doesn't exist"];

/** What is held in the room: what runs, else what comes next, else what was last. */
export function presentCourse(call: Call, rid: number): CourseRow {
  // presentFirst reads the time as ?1, so the moment has to stay the first parameter and the room
  // the second. With a course that is over, one that runs and one to come, LIMIT 1 leaves the one
  // that runs.
  const id = call.db.count(
    `SELECT l.id FROM live_courses l WHERE l.rid = ?2 ORDER BY ${presentFirst} LIMIT 1`,
    call.now,
    rid,
  );
  // A room without any course is refused in the same words as one that doesn't exist.
  if (!id) throw new Refusal(noRoom);
  return courseRow(call, id);
}

const addressOfSocket = ({ origin }: Call): string => `${origin.replace(/^http:/, '')}/tserver`;

function roomRecord(call: Call, rid: number, guest: string): LiveRoom {
  const { db, language } = call;
  const course = presentCourse(call, rid);
  // Decides both the stream address and is_buy, so is_buy is 1 for free courses and for the
  // teacher as well.
  const isOpen = mayWatch(course, call);
  // ban_msg speaks of the whole room and spares the teacher of this course; ban_me_msg speaks of
  // this viewer alone and is 0 or a text.
  return {
    id: String(rid),
    tserver: addressOfSocket(call),
    liveposter: isOpen ? streamAddress(course, call.now) : '',
    online_amount: onlineAmount(db, rid, call.viewer, guest),
    ban_msg: isRoomMuted(db, rid) && call.viewer !== course.uid ? 1 : 0,
    ban_me_msg: muteOf(call, rid),
    chat_top_risk_tip: {
      auto_show: 0,
      is_close: 1,
      auto_disappear: 0,
      disappear_time: '0',
      content: textIn(language, risk),
    },
    chat_risk_tip: reminders.map((texts) => ({ content: textIn(language, texts) })),
    chat_bottom_risk_tip: { content: textIn(language, beneath) },
    analyst: [{ uid: String(course.uid), nickname: course.nickname }],
    current_course: {
      id: String(course.id),
      title: course.title,
      image: course.image,
      btime: course.begin_at,
      etime: course.end_at,
      teacher_uid: String(course.uid),
      teacher_name: course.nickname,
      teacher_mzqheadimg: course.avatar,
      teacher_fans: String(db.count('SELECT COUNT(*) FROM follows WHERE followed_uid = ?', course.uid)),
      attention_teacher: course.isFollowed ? '1' : '0',
      is_free: course.price ? 2 : 1,
      is_buy: isOpen ? 1 : 0,
      live_type: String(course.live_type),
      ...microphoneOf(course, call),
    },
  };
}

export const liveRoomHandlers: HandlersOf<typeof liveRoom> = {
  'live/room/get': ({ rid, guest }, call) => [roomRecord(call, rid, guest)],
  'live/room/online_users': ({ rid }, { db }) => visitorsOf(db, rid),
};
