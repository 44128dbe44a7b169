import { inject, Injectable } from '@angular/core';
import { defer, type Observable, of, switchMap } from 'rxjs';
import type { Flag } from '../../../../contract/define';
import type { Person } from '../../../../contract/members/person';
import { EventService } from '../../service/event.service';
import { changed, type Shared, SharedRecords } from '../../service/shared-records';
import { listening } from '../../utils/listening';
import type { PagedList } from '../../utils/paged-list';

/** Somebody on the phone. What an answer doesn't tell, an earlier one may have told. */
export interface ShownPerson extends Person, Shared {
  /** "1" when the reader follows this user. */
  attention_to?: Flag;
  fans?: string;
  article?: string;
}

/**
 * The records of people in all open lists, homes and cards, kept true there: whom the reader follows, and how many do.
 *   load: (page) => this.http.post('?route=members/members/get', { page, … }).pipe(taking(this.people.take))
 */
@Injectable({ providedIn: 'root' })
export class People {
  private readonly records = new SharedRecords<ShownPerson>(({ uid }) => uid);
  /** How many changes there have been. */
  private follows = 0;

  constructor() {
    inject(EventService)
      .getAttention()
      .subscribe(({ code, method, uid = '' }) => {
        if (code !== '0') return;
        this.follows++;
        const person = this.records.find(uid);
        if (person) follow(person, method === 'attention' ? '1' : '0');
      });
  }

  readonly take = <Row extends Person>(rows: readonly Row[]): (Row & ShownPerson)[] => rows.map(this.takeOne);

  readonly takeOne = <Row extends Person>(row: Row): Row & ShownPerson =>
    this.records.take(row) as unknown as Row & ShownPerson;

  readonly find = (uid: string): ShownPerson | undefined => this.records.find(uid);

  /** An answer that is older than a follow would take it back on the screen: such a request is sent again. */
  readonly latest = <Answer>(request: Observable<Answer>): Observable<Answer> =>
    defer(() => {
      const { follows } = this;
      return request.pipe(switchMap((answer) => (follows === this.follows ? of(answer) : this.latest(request))));
    });
}

/** Two answers in a row say the same: a fan counts once. */
function follow(person: ShownPerson, attention_to: Flag): void {
  if (person.attention_to === attention_to) return;
  const fans = Number(person.fans) + (attention_to === '1' ? 1 : -1);
  changed(Object.assign(person, { attention_to }, Number.isNaN(fans) ? {} : { fans: String(Math.max(0, fans)) }));
}

/**
 * Takes out of a list whom its reader blocks, or what they have written, for as long as its page lives. Rows that don't
 * call them `uid` need the second parameter.
 */
export function followPeople<Row extends { uid: string }>(list: PagedList<Row>): void;
export function followPeople<Row>(list: PagedList<Row>, uidOf: (row: Row) => string): void;
export function followPeople(list: PagedList<unknown>, uidOf = (row: unknown) => (row as { uid: string }).uid): void {
  listening()(inject(EventService).getBanuser(), ({ code, method, uid }) => {
    if (code === '0' && method === 'ban') list.remove((row) => uidOf(row) === uid);
  });
}
