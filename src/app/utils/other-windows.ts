import { fromEvent } from 'rxjs';
import { listening } from './listening';
import type { StorageKey } from './storage';

/**
 * Reacts when another tab has changed a stored value, or another view of a host application, which has one for each
 * page. Events of `EventService` don't get there.
 */
export function whenStoredElsewhere(name: StorageKey, react: (before: string, now: string) => void): void {
  listening()(fromEvent<StorageEvent>(window, 'storage'), ({ key, oldValue, newValue }) => {
    if (key === name) react(oldValue ?? '', newValue ?? '');
  });
}

let isElsewhere = false;

/** Whether what an event tells just now was done in another tab, or in another view of a host application. */
export const isDoneElsewhere = (): boolean => isElsewhere;

/** Publishes what was done there. */
export function tellOfElsewhere(publish: () => void): void {
  isElsewhere = true;
  publish();
  isElsewhere = false;
}
