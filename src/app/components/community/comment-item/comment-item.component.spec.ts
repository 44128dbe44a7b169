import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of, Subject } from 'rxjs';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import type { Floor } from '../../../service/posts/comments';
import { storage } from '../../../utils/storage';
import { CommentItemComponent } from './comment-item.component';

/**
 * Shared by all tests and reset in itemOf, so a test must set its answers after calling itemOf, or
 * they are lost.
 */
const post = vi.fn();
const reply = (id: number) => ({
  id: String(id),
  uid: '8',
  nickname: '林和',
  content: '',
  at: [],
  like: '0',
  lcount: '0',
});
/**
 * pageOf(21, 5) holds the ids '21' to '25'. It answers synchronously, so a test can check the
 * result right after the click.
 */
const pageOf = (from: number, count: number) =>
  of({ errcode: '0', data: Array.from({ length: count }, (_, index) => reply(from + index)) });

/**
 * Fields in floor override those of reply 1, and inputs override the default ones.
 */
function itemOf(floor: object, inputs: object = {}) {
  post.mockReset();
  // The reader is '7' while reply() writes as '8', so by default the comment is somebody else's.
  storage.write('userinfo', { uid: '7' } as never);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: HttpService, useValue: { post } },
      { provide: CommonService, useValue: { openSuccessToast: vi.fn(), getLangByPath: (key: string) => key } },
      { provide: CommunityService, useValue: { isLike: () => false } },
    ],
  });
  const item = TestBed.createComponent(CommentItemComponent);
  const data = { ...reply(1), aid: '12', revision: signal(0), ...floor } as unknown as Floor;
  const all = { data, type: 'community_article', commentLikeLype: 'community_reply', ...inputs };
  for (const [name, value] of Object.entries(all)) item.componentRef.setInput(name, value);
  item.detectChanges();
  // Renders before it searches, so each call sees the outcome of the click or event before it.
  const find = (selector: string) => (
    item.detectChanges(),
    (item.nativeElement as HTMLElement).querySelector<HTMLElement>(selector)
  );
  return { data, find, more: () => find('.more') };
}

it('reaches every reply, though some came with the floor', () => {
  const { data, more } = itemOf({ count_floor: '25', comments: [1, 2, 3, 4, 5].map(reply) });
  // The first page brings the replies 1 to 5 again, which came with the floor: the list must then
  // hold 20, not 25.
  post.mockReturnValueOnce(pageOf(1, 20)).mockReturnValueOnce(pageOf(21, 5));
  more()?.click();
  expect(data.comments).toHaveLength(20);
  more()?.click();
  expect(post).toHaveBeenLastCalledWith(
    expect.any(String),
    expect.objectContaining({ page: 2, floorid: '1', target_id: '12' }),
  );
  expect(data.comments).toHaveLength(25);
  expect(more()).toBeNull();
});

// The third case leaves out count_floor, so the label cannot promise all replies; in the fourth
// the one reply counted is already there, so no button is left.
it.each([
  ['none', { count_floor: '0' }, null],
  ['some', { count_floor: '6' }, 'community.text.allReplies'],
  ['an unknown number', { comments: [reply(2)] }, 'ucenter.label.load_more'],
  ['all there', { count_floor: '1', comments: [reply(2)] }, null],
])('leads to further replies: %s', (_case, floor, label) => {
  expect(itemOf(floor).more()?.textContent.trim() ?? null).toBe(label);
});

it('counts the like of a reply once', () => {
  const { data } = itemOf({ count_floor: '1', comments: [{ ...reply(2), isLiked: false }] });
  const like = { code: '0', msg: 'success', method: 'like', type: 'community_reply', target_id: '2' } as const;
  TestBed.inject(EventService).setLike(like);
  // The same event again must leave both counts at '1', because the reply is already liked.
  TestBed.inject(EventService).setLike(like);
  expect(data.comments?.[0]).toMatchObject({ like: '1', lcount: '1', isLiked: true });
});

it('adopts an answer once', () => {
  const bounty = { author: '7', articleType: '4', isOvertime: false };
  const { data, find } = itemOf({ count_floor: '0', accept: '0' }, bounty);
  // Stays unanswered until next() is called, so the second click falls while the first request is
  // still open and must not send another.
  const answers = new Subject();
  post.mockReturnValue(answers);
  find('.btn')?.click();
  find('.btn')?.click();
  expect(post).toHaveBeenCalledOnce();
  expect(post).toHaveBeenCalledWith('?route=community/article/reward_select_reply', { rid: '1', aid: '12' });
  answers.next({ errcode: '0' });
  expect([data.accept, find('.btn'), find('.tag.gold') !== null]).toEqual(['1', null, true]);
});

// Each case departs in one point from the adoption that works above: reader, writer of the
// comment, time or kind of post.
it.each([
  ['a reader', { author: '9', articleType: '4', isOvertime: false }, {}],
  ['the author on his own comment', { author: '7', articleType: '4', isOvertime: false }, { uid: '7' }],
  ['an author whose bounty is over', { author: '7', articleType: '4', isOvertime: true }, {}],
  ['the author of another kind of post', { author: '7', articleType: '1', isOvertime: false }, {}],
])('offers %s no adoption', (_case, inputs, floor) => {
  expect(itemOf({ count_floor: '0', accept: '0', ...floor }, inputs).find('.btn')).toBeNull();
});
