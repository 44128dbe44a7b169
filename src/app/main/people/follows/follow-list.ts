import { inject } from '@angular/core';
import type { FollowListItem } from '../../../../../contract/community/attention';
import { People, type ShownPerson } from '../../../components/people/people';
import { HttpService } from '../../../service/http.service';
import { taking } from '../../../service/shared-records';
import { PagedList } from '../../../utils/paged-list';

/** Who follows whom since when belongs to the row: the record of a person is the same in all lists. */
export interface Follow extends Pick<FollowListItem, 'fansid' | 'country' | 'addtime'> {
  user: ShownPerson;
}

/** Those whom somebody follows, or who follow him. Blocking one of them takes nobody out. */
export function followList(kind: 'get_attention' | 'get_fans', uid: () => string): PagedList<Follow> {
  const http = inject(HttpService);
  const people = inject(People);
  const take = (row: FollowListItem): Follow => {
    const { fansid, country, addtime, ...user } = row;
    return { fansid, country, addtime, user: people.takeOne({ ...user, uid: fansid }) };
  };
  return new PagedList<Follow>({
    idOf: ({ fansid }) => fansid,
    load: (page) =>
      http
        .post(`?route=community/attention/${kind}`, { uid: uid(), page, pageSize: 20 })
        .pipe(taking(({ list }) => list.map(take))),
    refreshDelay: 1500,
  });
}
