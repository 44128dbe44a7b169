import type { World } from '../base/call.ts';
import { type Language, textIn } from '../base/refusal.ts';
import { escaped } from '../base/texts.ts';
import type { DeskCall } from '../live/desk.ts';
import { isOnAir } from '../live/stream.ts';

const latest = 12;

type Say = (simplified: string, traditional: string, english: string) => string;
type Row = Record<string, string | number>;

const button = (deed: string, label: string, look = '') =>
  `<button name="do" value="${deed}" ${look}>${label}</button>`;
const choice = (deed: string, label: string, isOn: boolean) => button(deed, label, `aria-pressed="${isOn}"`);
const hard = 'class="hard"';
const section = (heading: string, content: string) => `<section><h2>${heading}</h2>${content}</section>`;
const face = (avatar: unknown) => `<img alt="" src="${escaped(String(avatar)).replaceAll('"', '')}">`;
const person = ({ avatar, nickname }: Row, buttons: string[]) =>
  `<li>${face(avatar)}<p><b>${escaped(String(nickname))}</b></p>${buttons.join('')}</li>`;
const listOf = (rows: string[], none: string) =>
  rows.length ? `<ul>${rows.join('')}</ul>` : `<p class="none">${none}</p>`;

/** Rooms with what is held there, those that run first. */
export function roomChoice({ db, now }: World, language: Language): string {
  const rooms = db.all<Row>(
    `SELECT r.rid, nickname, avatar,
       (SELECT title FROM live_courses WHERE rid = r.rid AND begin_at <= ?1 AND end_at >= ?1) AS title
     FROM live_rooms r JOIN users USING (uid) ORDER BY title IS NULL, r.rid`,
    now(),
  );
  const none = textIn(language, ['现在没有课程', '現在沒有課程', 'Nothing is held here now']);
  const links = rooms.map(
    ({ rid, nickname, avatar, title }) =>
      `<li><a href="${rid}">${face(avatar)}<span><b>${escaped(String(nickname))}</b>
       <small${title ? ' class="on"' : ''}>${escaped(String(title ?? none))}</small></span></a></li>`,
  );
  return `<ul class="rooms">${links.join('')}</ul>`;
}

/** What is in "main" is renewed all the time; what the teacher writes and shows stands beside it. */
export function deskContent(desk: DeskCall, language: Language, complaint: string): string {
  const say: Say = (...words) => textIn(language, words);
  return `<div class="desk"><div>
    ${section(
      say('对连麦的人', '對連麥的人', 'For speakers'),
      `<video muted autoplay playsinline hidden></video><div class="row">
       <button data-shows="microphone">${say('麦克风', '麥克風', 'Microphone')}</button>
       <button data-shows="camera">${say('摄像头', '攝影機', 'Camera')}</button>
       <button data-shows="screen">${say('屏幕', '螢幕', 'Screen')}</button></div>`,
    )}
    <form method="post">${section(
      say('新观点', '新觀點', 'New view'),
      `<textarea name="text" rows="4" aria-label="${say('新观点', '新觀點', 'New view')}"></textarea>
       ${button('advise', say('发布', '發布', 'Publish'), 'class="main"')}`,
    )}</form></div>
    <main>${complaint && `<p role="alert">${escaped(complaint)}</p>`}
    <form method="post">${held(desk, say)}</form>
    <form method="post">${speakers(desk, say)}</form>
    <form method="post">${people(desk, say)}</form>
    <form method="post">${messages(desk, say)}</form></main></div>`;
}

const held = ({ call, course }: DeskCall, say: Say) =>
  `<div class="held">${face(course.avatar)}<div><b>${escaped(course.nickname)}</b><span>${escaped(course.title)}</span></div>
   ${choice('stream', say('推流', '推流', 'On air'), isOnAir(course, call.now))}</div>`;

function speakers({ call: { db }, course }: DeskCall, say: Say): string {
  const rows = db.all<Row>(
    `SELECT u.uid, nickname, avatar, state FROM live_speakers JOIN users u USING (uid) WHERE course_id = ? AND u.uid <> ?
     ORDER BY applied_at`,
    course.id,
    course.uid,
  );
  const buttonsOf = ({ uid, state }: Row) =>
    state === 'applied' || state === 'accepted'
      ? [button(`invite ${uid}`, say('邀请', '邀請', 'Invite'), 'class="main"')]
      : [
          button(`cut ${uid}`, say('断开', '斷開', 'Disconnect')),
          button(`remove ${uid}`, say('请下麦', '請下麥', 'Remove'), hard),
          button(`expel ${uid}`, say('管理员请下麦', '管理員請下麥', 'Remove as admin'), hard),
        ];
  const doors = [
    choice('closed', say('关闭', '關閉', 'Closed'), course.rtc_status === 0),
    choice('open', say('开放', '開放', 'Open'), course.rtc_status === 1),
    choice('full', say('人数已满', '人數已滿', 'Full'), course.rtc_status === 2),
  ];
  const list = listOf(
    rows.map((one) => person(one, buttonsOf(one))),
    say('还没有人申请', '還沒有人申請', 'Nobody has asked to speak yet'),
  );
  return section(say('连麦申请', '連麥申請', 'Requests to speak'), `<div class="row">${doors.join('')}</div>${list}`);
}

function people({ call: { db, now }, course }: DeskCall, say: Say): string {
  const rows = db.all<Row>(
    `SELECT DISTINCT u.uid, u.nickname, u.avatar,
       EXISTS (SELECT 1 FROM live_mutes m WHERE m.rid = v.rid AND m.uid = u.uid AND (end_at IS NULL OR end_at > ?)) AS muted
     FROM live_visitors v JOIN users u USING (uid) WHERE v.rid = ? AND v.connection NOT LIKE 'played %' AND u.uid <> ?`,
    now,
    course.rid,
    course.uid,
  );
  const list = rows.map((one) =>
    person(one, [
      button(`invite ${one['uid']}`, say('邀请连麦', '邀請連麥', 'Invite to speak')),
      ...(one['muted']
        ? [button(`unmute ${one['uid']}`, say('解除禁言', '解除禁言', 'Unmute'))]
        : [
            button(`mute-a-while ${one['uid']}`, say('禁言十分钟', '禁言十分鐘', 'Mute for ten minutes')),
            button(`mute ${one['uid']}`, say('禁言', '禁言', 'Mute'), hard),
          ]),
    ]),
  );
  const isMuted = !!db.count('SELECT is_muted FROM live_rooms WHERE rid = ?', course.rid);
  const all = choice(isMuted ? 'unmute-room' : 'mute-room', say('全员禁言', '全員禁言', 'Mute everybody'), isMuted);
  const nobody = say('还没有人进来', '還沒有人進來', 'Nobody is here yet');
  return section(
    say('直播间里的人', '直播間裡的人', 'In the room'),
    `<div class="row">${all}</div>${listOf(list, nobody)}`,
  );
}

/** Without markup, and with its faces. */
const wordsOf = (msg: string) =>
  msg.replace(/<[^>]*>/g, ' ').replace(/\[(\d{1,3})\]/g, '<img alt="[$1]" src="/face/$1.gif">');

function messages({ call: { db }, course }: DeskCall, say: Say): string {
  const rows = db.all<Row>(
    `SELECT m.id, nickname, avatar, msg FROM live_messages m JOIN users USING (uid) WHERE rid = ? AND gone = ''
     ORDER BY m.id DESC LIMIT ${latest}`,
    course.rid,
  );
  const list = rows.map(
    ({ id, nickname, avatar, msg }) =>
      `<li>${face(avatar)}<p><b>${escaped(String(nickname))}</b> ${wordsOf(String(msg))}</p>
       ${button(`delete ${id}`, say('删除', '刪除', 'Delete'), hard)}</li>`,
  );
  return section(
    say('最新消息', '最新訊息', 'Latest messages'),
    listOf(list, say('还没有人说话', '還沒有人說話', 'Nobody has said anything yet')),
  );
}
