import type { Call } from './call.ts';
import { minute } from './durations.ts';
import { perWorld } from './per-world.ts';
import { Recent } from './recent.ts';

/** Paying, signing in and looking up something elsewhere take a while, and then the reading goes on. */
const pause = 30 * minute;
/** When somebody has last opened something. */
const lastReadings = perWorld(() => new Recent<number>(100_000));

/** Whether somebody who opens a piece of an author's work reads it anew. Authors don't count as their own readers. */
export function isNewReading(call: Call, kind: 'post' | 'question', id: number, author: number): boolean {
  const { world, now, viewer, device } = call;
  if (viewer === author) return false;
  const readings = lastReadings(world);
  const named = (reader: string | number) => `${kind} ${id} ${reader}`;
  const reader = viewer ?? device;
  // He may have begun as a guest.
  const last = Math.max(readings.get(named(reader)) ?? 0, readings.get(named(device)) ?? 0);
  readings.set(named(reader), now);
  return last <= now - pause;
}
