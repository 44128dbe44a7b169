import { effect, ElementRef, inject, signal, untracked } from '@angular/core';
import type { MainActions } from '../../../../../contract/sockets/main';
import { MainSocket } from '../../../service/main-socket';
import { whenUserChanges } from '../../../service/user-changes';
import { inView } from '../../../utils/in-view';
import { listening } from '../../../utils/listening';
import { storage } from '../../../utils/storage';

interface Following {
  load: () => void;
  /** Takes away what was another reader's. */
  clear: () => void;
  /** The group that it shows. Who is no longer in it has nothing to load. */
  group?: () => string;
  /** Further actions of the main socket after which it loads anew. */
  others?: readonly (keyof MainActions)[];
}

/**
 * Keeps what a page shows of the reader's friends, requests or groups true. It loads each time the page is entered, and
 * in place when something has changed elsewhere: by somebody else, on the reader's other phone, or while the line was
 * gone. A page that nobody sees waits until it is in front; for a guest nothing is loaded.
 *   constructor() { followContacts({ load: () => this.list.start(), clear: () => this.list.clear() }); }
 */
export function followContacts({ load, clear, group, others = [] }: Following): void {
  const socket = inject(MainSocket);
  const isSeen = inView();
  const isDue = signal(false);
  const loadOwn = () => {
    if (storage.read('token')) untracked(load);
  };

  inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener('ionViewWillEnter', loadOwn);
  whenUserChanges(() => {
    clear();
    loadOwn();
  });
  listening()(socket.heard('wchat-contacts', ...others), (message) => {
    const isOut = 'refusal' in message && message.chats_id === group?.();
    if (!isOut) isDue.set(true);
  });
  let greetings = untracked(socket.greetings);
  effect(() => {
    if (socket.greetings() === greetings) return;
    greetings = socket.greetings();
    isDue.set(true);
  });
  effect(() => {
    if (!isDue() || !isSeen()) return;
    isDue.set(false);
    loadOwn();
  });
}
