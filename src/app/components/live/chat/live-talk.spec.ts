import type { LiveChatMessage } from '../../../../../contract/live/message';
import type { LiveChatEvent } from '../../../service/event-payloads';
import { type LiveRow, LiveTalk } from './live-talk';

const me = '1';
const said = (id: number, uid = '2', more: Partial<LiveChatMessage> = {}): LiveChatMessage => ({
  id: String(id),
  uid,
  uname: `user ${uid}`,
  headimg: '',
  avatar_frame: '',
  ugid: '1',
  institution: null,
  exp_level: 1,
  mtime: id,
  msg: `message ${id}`,
  atcontent: '',
  tname: '',
  tuid: '',
  ...more,
});

let isBottom: boolean;
let talk: LiveTalk;
const arrive = (message: LiveChatMessage) => talk.take({ action: 'live-new-message', ...message });
const shown = () =>
  talk
    .rows()
    .map((row: LiveRow) =>
      row.kind === 'message' ? row.message.msg.replace('message ', '') + (row.gone && '!') : row.kind,
    );

beforeEach(() => {
  isBottom = true;
  talk = new LiveTalk({ me: () => me, analysts: () => ['9'], isBottom: () => isBottom });
});

it('merges what was missed between the rows that are there, each message once', () => {
  arrive(said(4));
  talk.merge([said(4), said(3), said(2)]);
  expect(shown()).toEqual(['2', '3', 'history', '4']);
  arrive(said(7));
  talk.merge([7, 6, 5, 4, 2].map((id) => said(id)));
  // 3 was taken away meanwhile.
  expect(shown()).toEqual(['2', 'history', '4', '5', '6', '7']);
  arrive(said(6, '2', { msg: 'corrected' }));
  expect(shown()).toEqual(['2', 'history', '4', '5', 'corrected', '7']);
  // The last one has gone; what arrives while one asks has not.
  const asked = talk.newest();
  arrive(said(8));
  talk.merge(
    [6, 5, 4, 2].map((id) => said(id)),
    asked,
  );
  expect(shown()).toEqual(['2', 'history', '4', '5', 'corrected', '8']);
});

it('leaves a deleted message to its author alone, and shows everybody that one was withdrawn', () => {
  talk.merge([said(3, '2'), said(2, me), said(1, '2')]);
  for (const id of ['1', '2']) talk.take({ action: 'live-del-message', id });
  talk.take({ action: 'live-callback-message', id: '3' });
  expect(shown()).toEqual(['2!', '3!', 'history']);
});

it('leaves out whom the viewer has just blocked', () => {
  talk.merge([said(2, '3'), said(1)]);
  talk.take({ action: 'live-gift-message', uid: '2' } as LiveChatEvent);
  arrive(said(4));
  talk.leaveOut('2');
  expect(shown()).toEqual(['2', 'history']);
});

it('counts what is new above the end, also what the choice hides, and holds one call to the viewer', () => {
  talk.choose('teacher_all');
  arrive(said(1));
  isBottom = false;
  arrive(said(2, '2', { tuid: me }));
  arrive(said(3, '9', { tuid: me }));
  expect([shown(), talk.newChatMsg(), talk.msgCount, talk.atNotice()?.id]).toEqual([['3'], 2, 3, '2']);
  isBottom = true;
  talk.takeNews({ news_time: '2027-01-01 10:00:00', content: 'news' });
  expect([shown(), talk.newChatMsg()]).toEqual([['3', 'flash'], 3]);
});
