import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { UserInfo } from '../../../../contract/members/userinfo';
import type { MainMessage } from '../../../../contract/sockets/main';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { MainSocket } from '../../service/main-socket';
import { Unread } from '../../service/unread';
import { storage } from '../../utils/storage';
import { ReadMarks } from './read-marks';

const notice = { id: '17', read: '0' } as const;
let answers: Record<string, Subject<unknown>[]>;
let events: EventService;
let marks: ReadMarks;
let unread: Unread;
/** What the server says that the reader has seen. */
let read: Subject<MainMessage<'notices-read'>>;

/** Answers the oldest question of this kind that waits. */
async function answer(action: string, data: object | null, errcode = '0'): Promise<void> {
  const waiting = answers[action]?.shift();
  waiting?.next({ errcode, data });
  waiting?.complete();
  await new Promise((resolve) => setTimeout(resolve));
}
const counts = (system_count: string, community_count: string) =>
  answer('count_unread', { count_all: '9', wchat_chats: '0', system_count, community_count, trade_count: '0' });

beforeEach(async () => {
  storage.write('userinfo', { uid: '7' } as UserInfo);
  answers = {};
  const post = (route: string) => {
    const waiting = new Subject<unknown>();
    (answers[route.split('/').at(-1) ?? ''] ??= []).push(waiting);
    return waiting;
  };
  read = new Subject();
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post } },
      { provide: MainSocket, useValue: { heard: () => read } },
    ],
  });
  [events, marks, unread] = [TestBed.inject(EventService), TestBed.inject(ReadMarks), TestBed.inject(Unread)];
  unread.getUnreadMsg();
  await counts('1', '5');
});

it('marks a notice of one store once, and counts down there until the server has counted', async () => {
  const taps = [marks.setMsgRead('system_message', notice), marks.setMsgRead('system_message', notice)];
  expect(answers['set_read']).toHaveLength(1);
  await answer('set_read', null);
  expect(await Promise.all(taps)).toEqual([true, false]);
  expect(marks.isUnread('system_message', notice)).toBe(false);
  expect(marks.isUnread('community_message', notice)).toBe(true);
  expect([unread.counts().system_message, unread.counts().community_message, events.unreadMsg]).toEqual([0, 5, 8]);

  void marks.setMsgRead('system_message', { id: '18', read: '0' });
  await answer('set_read', null);
  expect([unread.counts().system_message, events.unreadMsg]).toEqual([0, 7]);
  // The first question was asked before the second notice was read.
  await counts('9', '9');
  expect(unread.counts().system_message).toBe(0);
  await counts('0', '4');
  expect([unread.counts().community_message, events.unreadMsg]).toEqual([4, 9]);
});

it('takes over what was read on another phone', () => {
  read.next({ action: 'notices-read', module: 'trade_message', ids: ['16', '17'] });
  expect([marks.isUnread('trade_message', notice), marks.isUnread('system_message', notice)]).toEqual([false, true]);
});

it('leaves a notice unread whose mark has failed, and forgets all marks with their owner', async () => {
  void marks.setMsgRead('trade_message', notice);
  await answer('set_read', null, '01');
  expect(marks.isUnread('trade_message', notice)).toBe(true);
  void marks.readAll('trade_message', [notice]);
  await answer('set_read', null);
  expect(marks.isUnread('trade_message', notice)).toBe(false);
  events.setAuthorize({ code: '0', msg: 'success', type: 'login', data: { uid: '7' } as UserInfo });
  expect(marks.isUnread('trade_message', notice)).toBe(false);
  events.setAuthorize({ code: '0', msg: 'success', type: 'login', data: { uid: '8' } as UserInfo });
  expect(marks.isUnread('trade_message', notice)).toBe(true);
});
