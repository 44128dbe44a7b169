import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EventService } from '../event.service';
import { followPosts } from './follow-posts';
import { type Post, type PostEntry, takeTopics } from './post.service';

const post = (members: Partial<Post>): Post =>
  ({ id: '1', uid: '7', like: '12', isLiked: false, attention_author: '0', revision: signal(0), ...members }) as Post;
const success = { code: '0', msg: 'success' } as const;

function followed(...entries: PostEntry[]) {
  const items = signal<readonly PostEntry[]>(entries);
  const events = TestBed.inject(EventService);
  TestBed.runInInjectionContext(() => followPosts(items));
  return { items, events };
}

describe('followPosts', () => {
  it('counts a like once, in whichever lists the record stands', () => {
    const shared = post({});
    const { events } = followed(shared);
    followed(shared);
    events.setLike({ ...success, method: 'like', type: 'community_article', target_id: '1' });
    expect([shared.like, shared.isLiked]).toEqual(['13', true]);
    followed(shared);
    expect(shared.like).toBe('13');
    events.setLike({ ...success, method: 'del_like', type: 'community_article', target_id: '1' });
    expect(shared.like).toBe('12');
  });

  it('leaves live courses alone, whose ids may be those of posts', () => {
    const { items, events } = followed({ id: '1', liveItem: true }, post({ id: '1' }), post({ id: '2', uid: '8' }));
    events.setDeleteArticle({ ...success, aid: '1' });
    expect(items().map(({ id }) => id)).toEqual(['1', '2']);
    events.setBanuser({ ...success, method: 'del_ban', uid: '8' });
    expect(items()).toEqual([{ id: '1', liveItem: true }]);
  });

  it('marks every post of a followed author', () => {
    const [one, other] = [post({}), post({ id: '2' })];
    const { events } = followed(one, other);
    events.setAttention({ ...success, method: 'attention', uid: '7' });
    expect([one.attention_author, other.attention_author, one.revision()]).toEqual(['1', '1', 1]);
  });
});

describe('takeTopics', () => {
  it.each([
    ['#黄金# 和 #非农#', ['#黄金#', '#非农#'], ' 和 '],
    ['只有一个 # 号', [], '只有一个 # 号'],
    [
      '<b style="color:#f00">红</b><i style="color:#0f0">绿</i>',
      [],
      '<b style="color:#f00">红</b><i style="color:#0f0">绿</i>',
    ],
    ['<p>#黄<b>金#</b>涨</p>', ['#黄金#'], '<p><b></b>涨</p>'],
  ])('%s', (content, topics, rest) => {
    const record = post({ content });
    expect([takeTopics(record), record.content]).toEqual([topics, rest]);
    expect(takeTopics(record)).toEqual(topics);
  });
});
