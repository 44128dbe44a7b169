import { computed, type Signal, signal, type WritableSignal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { only } from '../utils/only';
import { noteDeed, upToDate } from '../utils/up-to-date';

/** Several views hold the same record, so it is changed, never copied. */
export interface Shared {
  /** Goes up with every change and redraws just what shows this record. */
  readonly revision: WritableSignal<number>;
}

/** Tells everybody who shows this record that something about it has changed. */
export const changed = (record: Shared): void => record.revision.update((revision) => revision + 1);

/** For templates: the record, read anew after every change. */
export function watch<Row extends Shared>(record: Signal<Row>): Signal<Row>;
export function watch<Row extends Shared>(record: Signal<Row | undefined>): Signal<Row | undefined>;
export function watch(record: Signal<Shared | undefined>): Signal<Shared | undefined> {
  return computed(() => (record()?.revision(), record()), { equal: () => false });
}

/** For templates that show many records: where one is read through this, each of its changes redraws them. */
export const latest = <Row extends Shared>(record: Row): Row => (record.revision(), record);

/** For a request: what it answers as shared records, unless something newer is known of them. */
export const taking =
  <Data, Shown>(take: (data: Data) => Shown) =>
  (request: Observable<ApiResponse<Data>>): Observable<ApiResponse<Shown>> =>
    request.pipe(upToDate(), only(take));

/**
 * One record for each id, for as long as anybody shows it. Whoever fetches rows takes them over from here; what an event
 * says of a record is applied here, once, and all lists, homes and counters agree.
 *   private readonly records = new SharedRecords<Post>(({ id }) => id);
 */
export class SharedRecords<Row extends Shared> {
  private readonly records = new Map<string, WeakRef<Row>>();
  private readonly unused = new FinalizationRegistry<string>((id) => {
    if (!this.find(id)) this.records.delete(id);
  });

  constructor(
    private readonly idOf: (row: Omit<Row, 'revision'>) => string,
    /** Not every answer has them. What an earlier one said is over then. */
    private readonly passing: readonly (keyof Row)[] = [],
  ) {}

  /** A row that is shown already stays the same record, brought up to date. */
  take(fetched: Omit<Row, 'revision'>): Row {
    const id = this.idOf(fetched);
    const known = this.find(id);
    if (known) {
      for (const member of this.passing) delete known[member];
      changed(Object.assign(known, fetched));
      return known;
    }
    const record = { ...fetched, revision: signal(0) } as Row;
    this.records.set(id, new WeakRef(record));
    this.unused.register(record, id);
    return record;
  }

  find(id: string): Row | undefined {
    return this.records.get(id)?.deref();
  }

  all(): Row[] {
    return [...this.records.values()].map((reference) => reference.deref()).filter((record) => record !== undefined);
  }

  /** Changes all records that are meant. What was asked before knows nothing of it. */
  change(isMeant: (row: Row) => boolean, change: (row: Row) => Partial<Row>): void {
    noteDeed();
    for (const record of this.all()) if (isMeant(record)) changed(Object.assign(record, change(record)));
  }

  /** Sets some members of all records that are meant. Those that say so already are left alone. */
  set(isMeant: (row: Row) => boolean, members: Partial<Row>): void {
    const names = Object.keys(members) as (keyof Row)[];
    const isNews = (row: Row) => names.some((name) => row[name] !== members[name]);
    this.change(
      (row) => isMeant(row) && isNews(row),
      () => members,
    );
  }
}
