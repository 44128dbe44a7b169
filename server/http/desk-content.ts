import type { World } from '../base/call.ts';
import { type Language, textIn } from '../base/refusal.ts';
import { escaped } from '../base/texts.ts';
import type { DeskCall } from '../live/desk.ts';
import { isOnAir } from '../live/stream.ts';

const latest = 12;

type Say = (simplified: string, traditional: string, english: string) => string;
type Row = Record<string, string | number>;

const button = (deed: string, label: string, isOn = false) =>
  `<button name="do" value="${deed}"${isOn ? ' aria-pressed="true"' : ''}>${label}</button>`;
const section = (heading: string, content: string) => `<section><h2>${heading}</h2>${content}</section>`;
const row = (words: unknown, buttons: string[]) => `<li>${escaped(String(words))} ${buttons.join('')}</li>`;

/** Rooms with what is held there, those that run first. */
export function roomChoice({ db, now }: World): string {
  const rooms = db.all<Row>(
    `SELECT r.rid, nickname, (SELECT title FROM live_courses WHERE rid = r.rid AND begin_at <= ?1 AND end_at >= ?1) AS title
     FROM live_rooms r JOIN users USING (uid) ORDER BY title IS NULL, r.rid`,
    now(),
  );
  const links = rooms.map(({ rid, nickname, title }) => {
    return `<li><a href="${rid}">${escaped(String(nickname))}</a> ${escaped(String(title ?? ''))}</li>`;
  });
  return `<ul>${links.join('')}</ul>`;
}

export function deskContent(desk: DeskCall, language: Language, complaint: string): string {
  const say: Say = (...words) => textIn(language, words);
  const { course } = desk;
  return `<main><p><b>${escaped(course.nickname)}</b> ${escaped(course.title)}</p>
    ${complaint && `<p role="alert">${escaped(complaint)}</p>`}
    <form method="post">${stream(desk, say)}${speakers(desk, say)}${people(desk, say)}${messages(desk, say)}</form>
    <form method="post">${section(
      say('新观点', '新觀點', 'New view'),
      `<textarea name="text" rows="3"></textarea>${button('advise', say('发布', '發布', 'Publish'))}`,
    )}</form></main>
    <section><h2>${say('对连麦的人', '對連麥的人', 'For speakers')}</h2>
      <video muted autoplay playsinline hidden></video>
      <button data-shows="microphone">${say('麦克风', '麥克風', 'Microphone')}</button>
      <button data-shows="camera">${say('摄像头', '攝影機', 'Camera')}</button>
      <button data-shows="screen">${say('屏幕', '螢幕', 'Screen')}</button>
    </section>`;
}

const stream = ({ call, course }: DeskCall, say: Say) =>
  section(say('直播', '直播', 'Stream'), button('stream', say('推流', '推流', 'On air'), isOnAir(course, call.now))) +
  section(
    say('连麦申请', '連麥申請', 'Requests to speak'),
    button('closed', say('关闭', '關閉', 'Closed'), course.rtc_status === 0) +
      button('open', say('开放', '開放', 'Open'), course.rtc_status === 1) +
      button('full', say('人数已满', '人數已滿', 'Full'), course.rtc_status === 2),
  );

function speakers({ call: { db }, course }: DeskCall, say: Say): string {
  const rows = db.all<Row>(
    `SELECT u.uid, nickname, state FROM live_speakers JOIN users u USING (uid) WHERE course_id = ? AND u.uid <> ?
     ORDER BY applied_at`,
    course.id,
    course.uid,
  );
  const buttonsOf = ({ uid, state }: Row) =>
    state === 'applied' || state === 'accepted'
      ? [button(`invite ${uid}`, say('邀请', '邀請', 'Invite'))]
      : [
          button(`cut ${uid}`, say('断开', '斷開', 'Disconnect')),
          button(`remove ${uid}`, say('请下麦', '請下麥', 'Remove')),
          button(`expel ${uid}`, say('管理员请下麦', '管理員請下麥', 'Remove as admin')),
        ];
  const list = rows.map((one) => row(one['nickname'], buttonsOf(one))).join('');
  return section(say('申请和连麦的人', '申請和連麥的人', 'Requests and speakers'), `<ul>${list}</ul>`);
}

function people({ call: { db, now }, course }: DeskCall, say: Say): string {
  const rows = db.all<Row>(
    `SELECT DISTINCT u.uid, u.nickname,
       EXISTS (SELECT 1 FROM live_mutes m WHERE m.rid = v.rid AND m.uid = u.uid AND (end_at IS NULL OR end_at > ?)) AS muted
     FROM live_visitors v JOIN users u USING (uid) WHERE v.rid = ? AND v.connection NOT LIKE 'played %' AND u.uid <> ?`,
    now,
    course.rid,
    course.uid,
  );
  const list = rows.map(({ uid, nickname, muted }) =>
    row(nickname, [
      button(`invite ${uid}`, say('邀请连麦', '邀請連麥', 'Invite to speak')),
      ...(muted
        ? [button(`unmute ${uid}`, say('解除禁言', '解除禁言', 'Unmute'))]
        : [
            button(`mute-a-while ${uid}`, say('禁言十分钟', '禁言十分鐘', 'Mute for ten minutes')),
            button(`mute ${uid}`, say('禁言', '禁言', 'Mute')),
          ]),
    ]),
  );
  const isMuted = !!db.count('SELECT is_muted FROM live_rooms WHERE rid = ?', course.rid);
  const all = button(isMuted ? 'unmute-room' : 'mute-room', say('全员禁言', '全員禁言', 'Mute everybody'), isMuted);
  return section(say('直播间里的人', '直播間裡的人', 'In the room'), `${all}<ul>${list.join('')}</ul>`);
}

function messages({ call: { db }, course }: DeskCall, say: Say): string {
  const rows = db.all<Row>(
    `SELECT m.id, nickname, msg FROM live_messages m JOIN users USING (uid) WHERE rid = ? AND gone = ''
     ORDER BY m.id DESC LIMIT ${latest}`,
    course.rid,
  );
  const list = rows.map(({ id, nickname, msg }) => {
    const words = String(msg).replace(/<[^>]*>/g, ' ');
    return `<li>${escaped(String(nickname))}: ${words} ${button(`delete ${id}`, say('删除', '刪除', 'Delete'))}</li>`;
  });
  return section(say('最新消息', '最新訊息', 'Latest messages'), `<ul>${list.join('')}</ul>`);
}
