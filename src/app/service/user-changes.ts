import { effect, inject, type Signal, signal, untracked } from '@angular/core';
import { listening } from '../utils/listening';
import { onceSeen } from '../utils/once-seen';
import { storage } from '../utils/storage';
import { stored } from '../utils/stored';
import { EventService } from './event.service';

/**
 * Reacts to every sign-in and sign-out from now on, for as long as the page lives. A page that nobody sees, under
 * another one or in another tab, waits until it is in front. A renewed record of the same user is no change.
 */
export function whenUserChanges(react: () => void): void {
  const changed = onceSeen(react);
  let session = storage.read('token');
  listening()(inject(EventService).getAuthorize(), () => {
    const present = storage.read('token');
    if (present === session) return;
    session = present;
    changed();
  });
}

/** The same for what is the reader's own. It's taken away, too, when his login has expired, which no event says. */
export function whenOwnerLeaves(forget: () => void): void {
  const token = stored('token');
  effect(() => {
    if (!token()) untracked(forget);
  });
  whenUserChanges(forget);
}

/**
 * For what a page loads by itself as soon as somebody is signed in: the session whose data it shows, "" for a guest.
 * `stored('token')` changes sooner, and what goes by it is asked for twice. `forget` runs before the next one.
 */
export function shownSession(forget: () => void = () => undefined): Signal<string> {
  const session = signal(storage.read('token'));
  whenOwnerLeaves(() => {
    forget();
    session.set(storage.read('token'));
  });
  return session.asReadonly();
}
