import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { CommunityArticle } from '../../../../contract/community/article';
import type { UserInfo } from '../../../../contract/members/userinfo';
import type { PagedList } from '../../utils/paged-list';
import { CommonService } from '../common.service';
import { CommunityService } from '../community.service';
import { EventService } from '../event.service';
import { MembershipChanges } from '../groups/membership-changes';
import { HttpService } from '../http.service';
import { SentComments } from './comments';
import { followPosts } from './follow-posts';
import { type Post, type PostEntry, PostService, takeTopics } from './post.service';

const article = (members: Partial<CommunityArticle>) =>
  ({ id: '1', uid: '7', like: '12', attention_author: '0', ...members }) as CommunityArticle;
const success = { code: '0', msg: 'success' } as const;

function posts() {
  TestBed.configureTestingModule({
    providers: [
      { provide: CommonService, useValue: {} },
      { provide: CommunityService, useValue: { isLike: () => false } },
      { provide: HttpService, useValue: {} },
    ],
  });
  return { service: TestBed.inject(PostService), events: TestBed.inject(EventService) };
}

describe('the records of posts', () => {
  it('count a like once', () => {
    const { service, events } = posts();
    const post = service.takeOne(article({}));
    const like = (method: 'like' | 'del_like') =>
      events.setLike({ ...success, method, type: 'community_article', target_id: '1' });
    like('like');
    like('like');
    expect([post.like, post.isLiked]).toEqual(['13', true]);
    like('del_like');
    expect([post.like, post.isLiked]).toEqual(['12', false]);
  });

  it('have the lists that another server leaves out', () => {
    const { at, comments, group_list, images } = posts().service.takeOne(article({ images: ['a.png'] }));
    expect({ at, comments, group_list, images }).toEqual({ at: [], comments: [], group_list: [], images: ['a.png'] });
  });

  it("count the reader's own comment once, and everybody else's", () => {
    const { service, events } = posts();
    const post = service.takeOne(article({ reply: '3' }));
    const say = (id: string, reply?: string) =>
      events.setArticleComment({ action: 'community_comment', extras: [{ aid: 1, id, reply }] } as never);
    const sent = { id: '77', comment_type: 'community_article', target_id: '1', floorid: '0', reply_id: '0' };
    TestBed.inject(SentComments).next({ ...sent, content: '好' });
    say('77');
    expect(post.reply).toBe('4');
    say('78');
    expect(post.reply).toBe('5');
    say('80', '7');
    expect(post.reply).toBe('7');
  });

  it('know of every post whether its author is followed', () => {
    const { service, events } = posts();
    const [one, other, foreign] = service.take([article({}), article({ id: '2' }), article({ id: '3', uid: '8' })]);
    events.setAttention({ ...success, method: 'attention', uid: '7' });
    expect([one, other, foreign].map((post) => post?.attention_author)).toEqual(['1', '1', '0']);
    expect([one, other, foreign].map((post) => post?.revision())).toEqual([1, 1, 0]);
  });

  it('leave out what somebody has said whom the reader blocks', () => {
    const { service, events } = posts();
    const [loud, calm] = [{ uid: '8' }, { uid: '9' }] as CommunityArticle['comments'];
    const post = service.takeOne(article({ comments: [loud, calm] as CommunityArticle['comments'] }));
    events.setArticleComment({ action: 'community_comment', extras: [{ ...loud, aid: 1, id: '78' }] } as never);
    events.setBanuser({ ...success, method: 'ban', uid: '8' });
    expect([post.liveComment, post.comments]).toEqual([undefined, [calm]]);
  });

  it('take the name and the face that their author has just given himself', () => {
    const { service, events } = posts();
    const [own, foreign] = service.take([article({ nickname: '唐' }), article({ id: '2', uid: '8', nickname: '何' })]);
    const user = { uid: '7', nickname: '满', mzqheadimg: '/new.png', avatar_frame: '0' };
    events.setAuthorize({ ...success, type: 'login', data: user as UserInfo });
    expect([own?.nickname, own?.mzqheadimg, foreign?.nickname]).toEqual(['满', '/new.png', '何']);
  });
});

it('takes unwanted posts out of a list, and leaves live courses alone, whose ids may be those of posts', () => {
  const post = (id: string, uid: string) => ({ id, uid }) as Post;
  const entries: PostEntry[] = [{ id: '1', liveItem: true }, post('1', '7'), post('2', '8'), post('3', '9')];
  const items = signal(entries);
  const remove = (isMeant: (entry: PostEntry) => boolean) => items.update((all) => all.filter((one) => !isMeant(one)));
  TestBed.runInInjectionContext(() => followPosts({ remove } as PagedList<PostEntry>));
  const events = TestBed.inject(EventService);
  events.setDeleteArticle({ ...success, aid: '1' });
  events.setBanuser({ ...success, method: 'del_ban', uid: '8' });
  expect(items()).toEqual([{ id: '1', liveItem: true }, post('3', '9')]);
});

it('lets who joins a circle take part in its posts, and takes those of a closed one away when he leaves', () => {
  const { service } = posts();
  const group_list = [{ id: '5', name: '' }];
  const [, post] = service.take([article({ group_list: [] }), article({ id: '2', join_group: '0', group_list })]);
  const preview = service.takeOne(article({ id: '3', group_preview: '1', group_list }));
  const items = signal([service.find('1'), post, preview]);
  const remove = (isMeant: (entry: Post) => boolean) =>
    items.update((all) => all.filter((one) => !isMeant(one as Post)));
  TestBed.runInInjectionContext(() => followPosts({ remove } as unknown as PagedList<PostEntry>));
  const changes = TestBed.inject(MembershipChanges);
  changes.next({ id: '5', isMember: true, isClosed: true, isNews: false });
  expect([post?.join_group, items().length]).toEqual(['1', 3]);
  changes.next({ id: '5', isMember: false, isClosed: true, isNews: false });
  expect([post?.join_group, items().map((left) => left?.id)]).toEqual(['0', ['1', '3']]);
});

describe('takeTopics', () => {
  it.each([
    ['#黄金# 和 #非农#', ['#黄金#', '#非农#'], ' 和 '],
    ['我觉得 #黄金# 比 #原油# 更稳', [], '我觉得 #黄金# 比 #原油# 更稳'],
    ['#黄金# 比 #原油# 稳 #复盘##S&amp;P 500#', ['#黄金#', '#复盘#', '#S&P 500#'], ' 比 #原油# 稳 '],
    ['#黄金# #非农#', ['#黄金#', '#非农#'], ' '],
    ['只有一个 # 号', [], '只有一个 # 号'],
    [
      '<b style="color:#f00">红</b><i style="color:#0f0">绿</i>',
      [],
      '<b style="color:#f00">红</b><i style="color:#0f0">绿</i>',
    ],
    ['<p>#黄<b>金#</b>涨</p>', ['#黄金#'], '<p><b></b>涨</p>'],
    ['<p>涨</p><p>#黄金#</p>', ['#黄金#'], '<p>涨</p><p></p>'],
  ])('%s', (content, topics, rest) => {
    const record = article({ content }) as Post;
    expect([takeTopics(record), record.content]).toEqual([topics, rest]);
    expect(takeTopics(record)).toEqual(topics);
  });
});
