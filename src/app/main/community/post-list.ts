import { inject } from '@angular/core';
import { map } from 'rxjs';
import type { BodyOf } from '../../../../contract';
import { HttpService } from '../../service/http.service';
import { followPosts } from '../../service/posts/follow-posts';
import { type Post, PostService } from '../../service/posts/post.service';
import { PagedList, type PagedListOptions } from '../../utils/paged-list';

export type ArticleListQuery = Omit<BodyOf<'community/article/get_article'>, 'page' | 'pageSize'>;

/** The posts that a query finds, 30 a page, with the reader's own likes and all that becomes of them. */
export function postList(
  query: () => ArticleListQuery,
  options: Pick<PagedListOptions<Post>, 'arrange' | 'refreshDelay'> = {},
): PagedList<Post> {
  const http = inject(HttpService);
  const posts = inject(PostService);
  const list = new PagedList<Post>({
    ...options,
    idOf: ({ id }) => id,
    load: (page) =>
      http
        .post('?route=community/article/get_article', { page, pageSize: 30, ...query() })
        .pipe(map((answer) => ({ ...answer, data: answer.data && posts.take(answer.data) }))),
  });
  followPosts(list);
  return list;
}
