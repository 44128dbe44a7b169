/*
 * Tests CommentList through what reaches it from outside: comments the reader has sent, word of
 * new ones, the server's return and likes. The server is a stub that answers at once, so the list
 * can be checked right after each step without waiting. Sent comments and likes go through the
 * same injected services that the list listens to.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { tellServerIsBack } from '../../utils/coming-back';
import { storage } from '../../utils/storage';
import { CommunityService } from '../community.service';
import { EventService } from '../event.service';
import { HttpService } from '../http.service';
import { SentComments } from './comments';
import { CommentList } from './comments-list';

/**
 * The fraction shows whether seconds are cut off: rounded up, the time would be 1800000001, which
 * is still to come.
 */
const now = 1_800_000_000.9;
/**
 * Counts one reply but brings none along, so the count and the number of loaded replies differ
 * from the start.
 */
const floor = { id: '3', like: '2', lcount: '2', count_floor: '1' };

/**
 * The stub hands out the same array for every request. A test that changes its floors afterwards
 * changes what the server answers next. Only comment 4 is liked beforehand.
 */
function listOf(floors: object[]): CommentList {
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { post: () => of({ errcode: '0', data: floors }) } },
      { provide: CommunityService, useValue: { isLike: (_type: string, id: string) => id === '4' } },
    ],
  });
  const target = { comment_type: 'community_article', target_id: '12' };
  const list = TestBed.runInInjectionContext(() => new CommentList(target, 'community_reply'));
  list.start();
  return list;
}

it('shows at once what the reader has written, as text and never in the future', () => {
  vi.useFakeTimers({ now: now * 1000 });
  localStorage.clear();
  storage.write('userinfo', { uid: '7', nickname: '唐小满' } as never);
  const list = listOf([floor]);
  const sent = { id: '8', comment_type: 'community_article', target_id: '12', reply_id: '0', content: 'a<b & c' };
  const sentComments = TestBed.inject(SentComments);
  sentComments.next({ ...sent, floorid: '0' });
  // Belongs to another target, so the list must pass it over.
  sentComments.next({ ...sent, floorid: '0', target_id: '13' });
  sentComments.next({
    ...sent,
    id: '9',
    floorid: '3',
    replyto: { floorid: '3', data: { id: '3', nickname: '何知夏' } },
  });
  const delivered = { content: '见明天', at: [{ uid: '8', nickname: '林和' }] };
  const reply = { floorid: '9', data: { id: '9', nickname: '何知夏' } };
  // What was delivered wins over what was typed: the mention moves from the text into "at". It
  // answers reply 9 rather than the floor, so it names whom it answers.
  sentComments.next({
    ...sent,
    id: '10',
    floorid: '3',
    reply_id: '9',
    content: '@林和 见明天',
    replyto: reply,
    delivered,
  });
  // Floor 404 isn't loaded, so this reply is dropped and shows nowhere.
  sentComments.next({ ...sent, id: '11', floorid: '404' });
  vi.useRealTimers();
  const own = { uid: '7', nickname: '唐小满', content: 'a&lt;b &amp; c' };
  // New floors and replies go to the front. The count of floor 3 grows by what was really added: 1
  // + 1 + 1 = 3.
  expect(list.items()).toMatchObject([
    { ...own, id: '8', addtime: '1799999996', count_floor: '0' },
    {
      id: '3',
      count_floor: '3',
      comments: [
        { id: '10', ...delivered, reply_to: { nickname: '何知夏' } },
        { ...own, id: '9', addtime: '1800000000' },
      ],
    },
  ]);
  // Reply 9 answers the floor itself, under which it stands anyway.
  expect(list.items()[1]?.comments?.[1]?.reply_to).toBeUndefined();
});

it('shows once what the reader writes, with his last words, whether the server tells of it first or the answer does', () => {
  storage.write('userinfo', { uid: '7', nickname: '唐小满' } as never);
  const floors = [floor];
  const list = listOf(floors);
  const written = (content: string) => ['8', '9'].map((id) => ({ id, content }));
  // What the server told of was a first try, whose answer got lost.
  const [own, reply] = written('早啊');
  floors.splice(0, 1, { ...floor, ...own }, { ...floor, count_floor: '2', comments: [reply] } as typeof floor);
  // The uid is the reader's own, so the newest floors are fetched at once instead of being noted
  // as unseen. Floor 3 now counts 2 instead of 1, which is how the list notices that reply 9 is
  // new.
  list.hear({ id: '8', uid: '7' });
  const sent = { comment_type: 'community_article', target_id: '12', reply_id: '0', content: '早' };
  // Both ids are known by now, so only the words are replaced; the count stays at 2 + 1 - 1 = 2.
  TestBed.inject(SentComments).next({ ...sent, id: '8', floorid: '0' });
  TestBed.inject(SentComments).next({ ...sent, id: '9', floorid: '3' });
  const [corrected, correctedReply] = written('早');
  expect(list.items()).toMatchObject([corrected, { id: '3', count_floor: '2', comments: [correctedReply] }]);
  expect(list.items()).toHaveLength(2);
  expect(list.items()[1]?.comments).toHaveLength(1);
});

it('tells who was away of what others have written, and leaves him what he reads', () => {
  const floors = [floor];
  const list = listOf(floors);
  floors.unshift({ ...floor, id: '5' });
  // Floor 5 stands before 3, the first known one, so it has come since. The list isn't empty and
  // the floor isn't the reader's own, so it waits in unseen.
  tellServerIsBack();
  expect([list.items().map(({ id }) => id), list.unseen()]).toEqual([['3'], ['5']]);
  list.showUnseen();
  expect([list.items().map(({ id }) => id), list.unseen()]).toEqual([['5', '3'], []]);
});

it('counts a like once, also beside the heart', () => {
  const list = listOf([floor, { ...floor, id: '4' }]);
  const like = (
    target_id: string,
    method: 'like' | 'del_like',
    type: 'community_reply' | 'news_article' = 'community_reply',
  ) => TestBed.inject(EventService).setLike({ code: '0', msg: 'success', method, type, target_id });
  // Same id but another type, so it must not count for floor 3.
  like('3', 'like', 'news_article');
  like('3', 'like');
  like('3', 'like');
  // Already liked when it was loaded, so its 2 stays; only taking the like back below changes it,
  // to 1.
  like('4', 'like');
  expect(list.items()).toMatchObject([
    { like: '3', lcount: '3', isLiked: true },
    { like: '2', lcount: '2', isLiked: true },
  ]);
  like('4', 'del_like');
  expect(list.items()[1]).toMatchObject({ like: '1', lcount: '1', isLiked: false });
});
