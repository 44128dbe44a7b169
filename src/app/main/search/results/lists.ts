import { inject, type Signal } from '@angular/core';
import type { RecommendedUser } from '../../../../../contract/members/members';
import type { NewsArticle } from '../../../../../contract/news/article';
import { followPeople, People, type ShownPerson } from '../../../components/people/people';
import { followUser } from '../../../service/follow-user';
import { circleList } from '../../../service/groups/circle-list';
import type { Circle } from '../../../service/groups/circles';
import { HttpService } from '../../../service/http.service';
import { postList } from '../../../service/posts/post-list';
import type { Post } from '../../../service/posts/post.service';
import { taking } from '../../../service/shared-records';
import { PagedList } from '../../../utils/paged-list';

const refreshDelay = 1500;
const idOf = ({ id }: { id: string }) => id;

/** Posts in which the word stands, kept in step with all other lists of posts. */
export const postResults = (keyword: Signal<string>, pageSize = 30): PagedList<Post> =>
  postList(() => ({ pageSize, keyword: keyword(), sort: 'new' }), { refreshDelay });

export function userResults(keyword: Signal<string>, pageSize = '20'): PagedList<RecommendedUser & ShownPerson> {
  const http = inject(HttpService);
  const people = inject(People);
  const list = new PagedList<RecommendedUser & ShownPerson>({
    idOf: ({ uid }) => uid,
    load: (page) =>
      http
        .post('?route=members/members/get', { page, pageSize, keyword: keyword() })
        .pipe(taking(people.take<RecommendedUser>)),
    refreshDelay,
  });
  followPeople(list);
  followUser(list);
  return list;
}

export const circleResults = (keyword: Signal<string>, pageSize = '20'): PagedList<Circle> =>
  circleList(() => ({ pageSize, keyword: keyword(), sort_type: 'new' }), { refreshDelay });

export function newsResults(keyword: Signal<string>, pageSize = 30): PagedList<NewsArticle> {
  const http = inject(HttpService);
  return new PagedList<NewsArticle>({
    idOf,
    load: (page) => http.post('?route=news/article/get', { page, pageSize, keyword: keyword(), order_by: 'new' }),
    refreshDelay,
  });
}
