import { inject } from '@angular/core';
import { type Observable } from 'rxjs';
import type { BodyOf } from '../../../../contract';
import type { CommunityArticle } from '../../../../contract/community/article';
import type { ApiResponse } from '../../../../contract/define';
import { listening } from '../../utils/listening';
import { PagedList, type PagedListOptions } from '../../utils/paged-list';
import { EventService } from '../event.service';
import { followUser } from '../follow-user';
import { HttpService } from '../http.service';
import { taking } from '../shared-records';
import { followPosts } from './follow-posts';
import { type Post, PostService } from './post.service';

type Query = BodyOf<'community/article/get_article'>;
export type ArticleListQuery = Omit<Query, 'page' | 'pageSize'> & Partial<Pick<Query, 'pageSize'>>;

interface PostListOptions extends Pick<PagedListOptions<Post>, 'arrange' | 'refreshDelay'> {
  /** Each reader gets other posts: the list begins anew when he signs in. */
  isPersonal?: () => boolean;
}

/**
 * The posts that a query finds, 30 a page, with the reader's own likes and all that becomes of them.
 *   protected readonly list = postList(() => ({ author_uid: this.uid(), sort: 'new' }));
 */
export function postList(query: () => ArticleListQuery, options: PostListOptions = {}): PagedList<Post> {
  const http = inject(HttpService);
  const list = postsFrom(
    (page) => http.post('?route=community/article/get_article', { page, pageSize: 30, ...query() }),
    options,
  );
  // What the reader has just published stands there when he comes back.
  listening()(inject(EventService).nextNewArticle(), () => {
    if (query().sort === 'new') list.addNewest();
  });
  return list;
}

/** The same for posts that another route finds. */
export function postsFrom(
  ask: (page: number) => Observable<ApiResponse<CommunityArticle[]>>,
  options: PostListOptions = {},
): PagedList<Post> {
  const posts = inject(PostService);
  const list = new PagedList<Post>({
    ...options,
    idOf: ({ id }) => id,
    load: (page) => ask(page).pipe(taking((rows) => posts.take(rows))),
    renews: 'feed',
  });
  followPosts(list);
  followUser(list, options.isPersonal);
  return list;
}
