import { inject, Injectable } from '@angular/core';
import type { Flag } from '../../../../contract/define';
import type { Person } from '../../../../contract/members/person';
import { EventService } from '../../service/event.service';
import { type Shared, SharedRecords } from '../../service/shared-records';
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

  constructor() {
    inject(EventService)
      .getAttention()
      .subscribe(({ code, method, uid = '' }) => {
        const attention_to = method === 'attention' ? '1' : '0';
        // Two answers in a row say the same: a fan counts once.
        const isNews = (person: ShownPerson) => person.uid === uid && person.attention_to !== attention_to;
        if (code === '0') this.records.change(isNews, (person) => followed(person, attention_to));
      });
  }

  readonly take = <Row extends Person>(rows: readonly Row[]): (Row & ShownPerson)[] => rows.map(this.takeOne);

  readonly takeOne = <Row extends Person>(row: Row): Row & ShownPerson =>
    this.records.take(row) as unknown as Row & ShownPerson;

  readonly find = (uid: string): ShownPerson | undefined => this.records.find(uid);
}

function followed({ fans }: ShownPerson, attention_to: Flag): Partial<ShownPerson> {
  const count = Number(fans) + (attention_to === '1' ? 1 : -1);
  return { attention_to, ...(!Number.isNaN(count) && { fans: String(Math.max(0, count)) }) };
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
