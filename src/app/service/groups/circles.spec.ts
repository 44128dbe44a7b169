/*
 * Drives `Circles`, `CircleSwitches` and `circleList` against a fake `HttpService`, while the
 * records, the events and the membership changes are real. Answers come through `post`: those made
 * with `of` arrive within the call, so the expectations can follow at once. `circles` has to run
 * before anything else is injected, since it configures the injector that the other services are
 * then taken from.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, of, type Subscriber } from 'rxjs';
import type { Group } from '../../../../contract/community/group';
import type { UserInfo } from '../../../../contract/members/userinfo';
import { CommonService } from '../common.service';
import { CommunityService } from '../community.service';
import { EventService } from '../event.service';
import { HttpService } from '../http.service';
import { UcenterService } from '../ucenter.service';
import { circleList } from './circle-list';
import { CircleSwitches } from './circle-switches';
import { Circles } from './circles';
import { MembershipChanges } from './membership-changes';

/**
 * Free, so leaving or dissolving it asks for no fresh user info; private, so its changes carry
 * `isClosed: true`.
 */
const group = { id: '5', joined: '1', join_number: '12', accept_notice: '1', pay_type: '0', privacy_type: 'private' };
const success = { errcode: '0', msg: 'success', data: null };
const post = vi.fn();
const updateChannel = vi.fn();
const openWarningToast = vi.fn();
const gotoDetail = vi.fn();

function circles(): Circles {
  // Confirms at once, so `leave` and `dissolve` send their request within the call.
  const openConfirm = (_question: string, confirmed: () => void) => confirmed();
  const common = { getLangByPath: String, openConfirm, openSuccessToast: vi.fn(), openWarningToast, gotoDetail };
  TestBed.configureTestingModule({
    providers: [
      { provide: CommonService, useValue: common },
      { provide: CommunityService, useValue: { updateChannel } },
      { provide: HttpService, useValue: { post, getToken: () => 'mine', getUserinfo: () => ({ uid: '1' }) } },
      { provide: UcenterService, useValue: { updateUserinfo: vi.fn() } },
    ],
  });
  return TestBed.inject(Circles);
}

it('sends the flips of a switch one after the other, and shows the last one', () => {
  const sent: { value: string; answer: Subscriber<typeof success> }[] = [];
  // Notes a request when it is subscribed to, not when `post` is called: the three calls come
  // together, yet `sent` grows only as the queue reaches them.
  post.mockImplementation(
    (_route, { accept_notice: value }: { accept_notice: string }) =>
      new Observable((answer: Subscriber<typeof success>) => void sent.push({ value, answer })),
  );
  const service = circles();
  const circle = service.takeOne(group as Group);
  const switches = TestBed.inject(CircleSwitches);
  for (const isOn of [false, true, false]) switches.acceptNotice('5', isOn);
  const after = vi.fn();
  switches.afterAll(after);
  expect(sent).toHaveLength(1);
  // Only `complete` lets `concatMap` start the next flip. The first answer already equals the last
  // wish, '0', and settles the circle; the second, '1', differs from it and is passed over.
  for (const flip of [0, 1, 2]) {
    expect(after).not.toHaveBeenCalled();
    sent[flip]?.answer.next(success);
    sent[flip]?.answer.complete();
  }
  expect([...sent.map(({ value }) => value), circle.accept_notice]).toEqual(['0', '1', '0', '0']);
  expect(after).toHaveBeenCalledOnce();
});

it('tells everybody once that the reader has left a circle, or has dissolved it', () => {
  post.mockReturnValue(of(success));
  const service = circles();
  const circle = service.takeOne(group as Group);
  const changes = vi.fn();
  TestBed.inject(MembershipChanges).subscribe(changes);
  service.leave(circle);
  expect(circle).toMatchObject({ joined: '0', join_number: '11', accept_notice: '0' });
  expect(changes.mock.calls).toEqual([[{ id: '5', isMember: false, isClosed: true, isNews: false }]]);
  // A list that was asked before knows no better: it says so again, and nothing has changed.
  service.takeOne({ ...group, joined: '0' } as Group);
  expect(changes).toHaveBeenCalledOnce();
  // Answers both requests of `dissolve`, the terms and the dissolution itself. The second starts
  // while the first is still busy, which works because they are held under different keys, `terms
  // 5` and `5`.
  post.mockReturnValue(of({ ...success, data: { members: '11', refunded: '0', income: '0', pledge: '500' } }));
  service.dissolve(circle);
  expect(circle.status).toBe('2');
  expect(TestBed.inject(EventService).refrishLastPage.type).toBe('group/dissolution');
  expect(updateChannel.mock.calls).toEqual([
    ['group', '5'],
    ['group', '5'],
  ]);
});

it('takes nobody for a member of the circles that the reader before him was in', () => {
  const service = circles();
  const circle = service.takeOne({ ...group, is_admin: '1', apply_number: '2' } as Group);
  const events = TestBed.inject(EventService);
  const signIn = (uid: string) => events.setAuthorize({ code: '0', type: 'login', data: { uid } as UserInfo });
  // `Circles` read uid '1' from the fake user info when it was created, so this is the same reader
  // and nothing is forgotten.
  signIn('1');
  expect(circle.joined).toBe('1');
  signIn('2');
  expect(circle).toMatchObject({ joined: '0', is_admin: '0', apply_number: '0' });
  service.takeOne(group as Group);
  events.setAuthorize({ code: '0', type: 'logout' });
  expect(circle.joined).toBe('0');
});

it('asks before it refuses to open a circle that was under review', () => {
  const service = circles();
  const circle = service.takeOne({ ...group, status: '0', cover: '' } as Group);
  post.mockReturnValue(of({ ...success, data: [{ ...group, status: '0', cover: '' }] }));
  service.open(circle);
  expect([openWarningToast.mock.calls.length, gotoDetail.mock.calls.length]).toEqual([1, 0]);
  // The record still says '0' after the refusal, so the server is asked again; now it says '1' and
  // the home opens, while the count of warnings stays at 1.
  post.mockReturnValue(of({ ...success, data: [{ ...group, status: '1', cover: '' }] }));
  service.open(circle);
  expect([openWarningToast.mock.calls.length, gotoDetail.mock.calls.length]).toEqual([1, 1]);
});

@Component({ template: '' })
class OwnCirclesComponent {
  readonly list = circleList(() => ({ pageSize: 10 }), { isOwn: true });
}

it('asks for the own circles once, however many of them were known as those of others', () => {
  vi.useFakeTimers();
  vi.stubGlobal(
    'IntersectionObserver',
    vi.fn(
      class {
        observe = vi.fn();
        disconnect = vi.fn();
      },
    ),
  );
  const groups = ['5', '6', '7'].map((id) => ({ ...group, id, status: '1' }) as Group);
  post.mockReset().mockReturnValue(of({ ...success, data: groups }));
  // Taken with `joined` '0', while the answer will say '1': all three are then told as news, and
  // the list must not ask again because of that.
  const seenByGuest = circles().take(groups.map((one) => ({ ...one, joined: '0' })));
  const { list } = TestBed.createComponent(OwnCirclesComponent).componentInstance;
  list.start();
  vi.runAllTimers();
  expect(post).toHaveBeenCalledOnce();
  // Equal only if the records taken earlier have come to say `joined` '1' as well.
  expect(list.items()).toEqual(seenByGuest);
  vi.unstubAllGlobals();
  vi.useRealTimers();
});
