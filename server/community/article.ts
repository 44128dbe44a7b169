import type { article } from '../../contract/community/article.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';
import { idsFor } from './posts/feeds.ts';
import { pageOf } from './posts/paging.ts';
import { listedRows } from './posts/post-row.ts';
import { shuffleAnew } from './posts/recommend.ts';
import { recordsOf } from './posts/records.ts';
import { noSuchPost, postFor } from './posts/rights.ts';

export const articleHandlers: HandlersOf<typeof article> = {
  'community/article/get_article': (query, call) => {
    if (query.update_data === '1' && query.page === 1) shuffleAnew(call);
    const ids = pageOf(call, query, () => idsFor(call, query));
    return recordsOf(call, listedRows(call, ids));
  },

  'community/article/article_details': ({ aid, use_type }, call) => {
    const post = postFor(call, aid);
    const [record] = recordsOf(call, [post]);
    if (!record) throw noSuchPost();
    if (use_type !== '1') call.db.run('UPDATE posts SET readings = readings + 1 WHERE id = ?', post.id);
    return record;
  },

  'community/article/article_new': soon,
  'community/article/uninterested': soon,
  'community/article/delete_article': soon,
  'community/article/vote': soon,
  'community/article/reward_to_author': soon,
  'community/article/user_reward': soon,
  'community/article/reward_select_reply': soon,
  'community/article/buy': soon,
};
