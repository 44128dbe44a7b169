import type { article } from '../../contract/community/article.ts';
import type { HandlersOf } from '../call.ts';

export const articleHandlers: HandlersOf<typeof article> = {};
