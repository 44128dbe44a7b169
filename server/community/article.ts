import type { article } from '../../contract/community/article.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const articleHandlers: HandlersOf<typeof article> = {
  'community/article/get_article': soon,
  'community/article/article_details': soon,
  'community/article/article_new': soon,
  'community/article/uninterested': soon,
  'community/article/delete_article': soon,
  'community/article/vote': soon,
  'community/article/reward_to_author': soon,
  'community/article/user_reward': soon,
  'community/article/reward_select_reply': soon,
  'community/article/buy': soon,
};
