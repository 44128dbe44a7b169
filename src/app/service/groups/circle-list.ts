import { inject } from '@angular/core';
import { auditTime, buffer, of } from 'rxjs';
import type { BodyOf } from '../../../../contract';
import { listening } from '../../utils/listening';
import { PagedList } from '../../utils/paged-list';
import { followUser } from '../follow-user';
import { HttpService } from '../http.service';
import { taking } from '../shared-records';
import { type Circle, Circles } from './circles';
import { MembershipChanges } from './membership-changes';

type Query = Omit<BodyOf<'community/group/get'>, 'page'>;

interface CircleListOptions {
  refreshDelay?: number;
  /** Circles that the reader is in: guests have none, and who joins or leaves one finds the list changed. */
  isOwn?: boolean;
}

/**
 * The circles that a query finds, without those that are no more.
 *   protected readonly list = circleList(() => ({ sort_type: 'hot', pageSize: 30 }));
 */
export function circleList(query: () => Query, { refreshDelay = 0, isOwn }: CircleListOptions = {}): PagedList<Circle> {
  const http = inject(HttpService);
  const circles = inject(Circles);
  const belongs = ({ status, joined }: Circle) => status !== '2' && (!isOwn || joined === '1');
  const list = new PagedList<Circle>({
    idOf: ({ id }) => id,
    load: (page) =>
      isOwn && !http.getToken()
        ? of({ errcode: '0', msg: '', data: [] })
        : http.post('?route=community/group/get', { ...query(), page }).pipe(taking(circles.take)),
    arrange: (found) => found.filter(belongs),
    refreshDelay,
  });
  followUser(list, () => !!isOwn);
  // Who signs in is found to be in many at once, also by this list itself.
  const changes = inject(MembershipChanges);
  listening()(changes.pipe(buffer(changes.pipe(auditTime(0)))), (several) => {
    list.remove((circle) => !belongs(circle));
    const isMissing = several.some(({ id, isMember }) => isMember && !list.items().some((circle) => circle.id === id));
    if (isOwn && isMissing && list.state() !== 'waiting') list.start();
  });
  return list;
}
