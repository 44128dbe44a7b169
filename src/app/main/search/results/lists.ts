import { inject, type Signal } from '@angular/core';
import { map } from 'rxjs';
import type { Group } from '../../../../../contract/community/group';
import type { RecommendedUser } from '../../../../../contract/members/members';
import type { NewsArticle } from '../../../../../contract/news/article';
import { HttpService } from '../../../service/http.service';
import { followPosts } from '../../../service/posts/follow-posts';
import { type Post, PostService } from '../../../service/posts/post.service';
import { PagedList } from '../../../utils/paged-list';
import { Circles } from './circles';
import { followPeople } from './follow-people';

/** What all four have in common. */
const common = { idOf: ({ id }: { id: string }) => id, refreshDelay: 1500 };

/** Posts in which the word stands, kept in step with all other lists of posts. */
export function postResults(keyword: Signal<string>, pageSize = 30): PagedList<Post> {
  const http = inject(HttpService);
  const posts = inject(PostService);
  const list = new PagedList<Post>({
    ...common,
    load: (page) =>
      http
        .post('?route=community/article/get_article', { page, pageSize, keyword: keyword(), sort: 'new' })
        .pipe(map((answer) => ({ ...answer, data: answer.data && posts.take(answer.data) }))),
  });
  followPosts(list);
  return list;
}

export function userResults(keyword: Signal<string>, pageSize = '20'): PagedList<RecommendedUser> {
  const http = inject(HttpService);
  const list = new PagedList<RecommendedUser>({
    ...common,
    idOf: ({ uid }) => uid,
    load: (page) => http.post('?route=members/members/get', { page, pageSize, keyword: keyword() }),
  });
  followPeople(list.items);
  return list;
}

export function circleResults(keyword: Signal<string>, pageSize = '20'): PagedList<Group> {
  const http = inject(HttpService);
  const list = new PagedList<Group>({
    ...common,
    load: (page) => http.post('?route=community/group/get', { page, pageSize, keyword: keyword(), sort_type: 'new' }),
  });
  inject(Circles).follow(list.items);
  return list;
}

export function newsResults(keyword: Signal<string>, pageSize = 30): PagedList<NewsArticle> {
  const http = inject(HttpService);
  return new PagedList<NewsArticle>({
    ...common,
    load: (page) => http.post('?route=news/article/get', { page, pageSize, keyword: keyword(), order_by: 'new' }),
  });
}
