import { inject, type Signal } from '@angular/core';
import { of } from 'rxjs';
import { EventService } from '../../../service/event.service';
import { MembershipChanges } from '../../../service/groups/membership-changes';
import { HttpService } from '../../../service/http.service';
import { type ArticleListQuery, postsFrom } from '../../../service/posts/post-list';
import type { Post } from '../../../service/posts/post.service';
import { listening } from '../../../utils/listening';
import type { PagedList } from '../../../utils/paged-list';

const filters = {
  post_all: {},
  post_circleLeader: { group_master: 1 },
  post_essence: { group_cream: 1 },
  post_top: { group_top: '1' },
  post_micro: { group_type: 1 },
  post_haowen: { group_type: 2 },
} satisfies Record<string, Partial<ArticleListQuery>>;

/** The tabs of a circle's home. Outsiders of a fee-based one see its preview in place of the posts. */
export type TabType = keyof typeof filters | 'post_preview' | 'post_evaluate';
export const postTabs = Object.keys(filters) as (keyof typeof filters)[];

export const noPosts = { errcode: '0', msg: '', data: [] };

/** The posts under each tab. Whoever joins the circle or leaves it finds them anew; outsiders of a closed one find none. */
export function postColumns(group_id: string, isClosed: Signal<boolean>): PagedList<Post>[] {
  const http = inject(HttpService);
  const arrange = (posts: Post[]) => posts.map((post) => Object.assign(post, { groupId: group_id }));
  const lists = postTabs.map((tab) => {
    const query = { pageSize: 30, sort: 'new', group_id, ...filters[tab] };
    const ask = (page: number) => http.post('?route=community/article/get_article', { page, ...query });
    return postsFrom((page) => (isClosed() ? of(noPosts) : ask(page)), { arrange, refreshDelay: 1500 });
  });
  const listen = listening();
  listen(inject(MembershipChanges), ({ id }) => {
    if (id === group_id) for (const list of lists) list.clear();
  });
  // What the reader has just published stands there when he comes back.
  listen(inject(EventService).nextNewArticle(), () => {
    for (const list of lists) list.addNewest();
  });
  return lists;
}
