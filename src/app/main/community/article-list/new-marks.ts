import type { HomeTabBadgeEvent } from '../../../service/event-payloads';
import type { Post } from '../../../service/posts/post.service';
import type { ArticleNewMarks } from '../../../utils/records';
import { storage } from '../../../utils/storage';

interface Marked {
  field: keyof ArticleNewMarks;
  badge: HomeTabBadgeEvent['type'];
  /** What the mark says when there are no posts. */
  none: '0' | 0;
}

const columns: Record<string, Marked | undefined> = {
  good: { field: 'good_aid', badge: 'articleBadge', none: 0 },
  new: { field: 'new_aid', badge: 'newBadge', none: 0 },
  attention: { field: 'attention_aid', badge: 'attentionBadge', none: '0' },
};

/** Notes the newest post that the reader has seen in a column, and says which badge of the home tab goes with it. */
export function keepNewMarks(column: string, posts: readonly Pick<Post, 'id'>[]): HomeTabBadgeEvent['type'] {
  const marked = columns[column];
  const newest = posts.reduce((most, { id }) => (Number(id) > Number(most) ? id : most), posts[0]?.id);
  storage.change('article_new', marked ? { [marked.field]: newest ?? marked.none } : {});
  return marked?.badge ?? '';
}
