import type { Call } from './call.ts';
import { perWorld } from './per-world.ts';
import { Recent } from './recent.ts';

/** What readers are scrolling through. */
const lists = perWorld(() => new Recent<readonly unknown[]>(500));

/**
 * The ids on one page of a list that stays as it was when its first page was asked for. Otherwise new posts would push
 * rows from one page to the next, which would show them twice, and deleted ones would pull rows past the reader.
 */
export function pageOf<Id = number>(
  call: Call,
  kind: string,
  query: { page: number; pageSize: number },
  idsNow: () => readonly Id[],
): readonly Id[] {
  const { page, pageSize, ...rest } = query;
  const asked = [kind, call.viewer, call.installId, pageSize, { ...rest, update_data: '' }];
  const name = JSON.stringify(asked);
  const known = lists(call.world);
  const ids = ((page > 1 && known.get(name)) || idsNow()) as readonly Id[];
  known.set(name, ids);
  return ids.slice((page - 1) * pageSize, page * pageSize);
}

/** Rows in the order of their ids, without those that are missing. */
export function inOrder<Row>(ids: readonly number[], rows: readonly Row[], idOf: (row: Row) => number): Row[] {
  const byId = new Map(rows.map((row) => [idOf(row), row]));
  return ids.flatMap((id) => byId.get(id) ?? []);
}
