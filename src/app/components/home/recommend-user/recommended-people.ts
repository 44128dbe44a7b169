import { inject } from '@angular/core';
import { map } from 'rxjs';
import type { RecommendedUser } from '../../../../../contract/members/members';
import { HttpService } from '../../../service/http.service';
import { taking } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { PagedList } from '../../../utils/paged-list';
import { followPeople, People, type ShownPerson } from '../../people/people';

export type RecommendedPeople = PagedList<RecommendedUser & ShownPerson>;

/** People to follow, another set for each user and each time. A page keeps them for its card, which comes and goes. */
export function recommendedPeople(): RecommendedPeople {
  const http = inject(HttpService);
  const people = inject(People);
  const list: RecommendedPeople = new PagedList({
    idOf: ({ uid }) => uid,
    load: () =>
      http.post('?route=members/members/recommend_u', { status: 1 }).pipe(
        // An answer with a reservation leaves those who are shown.
        map((answer) => (answer.msg === 'success' ? answer : { ...answer, errcode: '1' })),
        taking(people.take<RecommendedUser>),
      ),
    // Others would take the place of whom he is about to follow.
    renews: 'itself',
  });
  followPeople(list);
  whenUserChanges(() => {
    if (list.state() !== 'waiting') list.start({ clear: true });
  });
  return list;
}
