import { effect, ElementRef, inject, signal, untracked } from '@angular/core';
import type { MainActions } from '../../../../../contract/sockets/main';
import { MainSocket } from '../../../service/main-socket';
import { whenOwnerLeaves, whenUserChanges } from '../../../service/user-changes';
import { whenServerBack } from '../../../utils/coming-back';
import { inView } from '../../../utils/in-view';
import { listening } from '../../../utils/listening';
import type { PagedList } from '../../../utils/paged-list';
import type { SingleRecord } from '../../../utils/single-record';
import { storage } from '../../../utils/storage';

type Owned =
  | Pick<PagedList<unknown>, 'isForOwner' | 'state' | 'start' | 'lookAgain' | 'clear'>
  | Pick<SingleRecord<unknown>, 'isForOwner' | 'state' | 'load' | 'lookAgain' | 'forget'>;

interface Following {
  /** Lists and records of the reader's own. */
  own?: readonly Owned[];
  /** What else it loads. */
  load?: () => void;
  /** Takes away what else was another reader's. */
  clear?: () => void;
  /** The group that it shows. Who is no longer in it has nothing to load. */
  group?: () => string;
  /** Further actions of the main socket after which it loads anew. */
  others?: readonly (keyof MainActions)[];
}

/**
 * Keeps what a page shows of the reader's friends, requests or groups true. It loads each time the page is entered, and
 * in place when something has changed elsewhere: by somebody else, on the reader's other phone, or while the line was
 * gone. A page that nobody sees waits until it is in front; for a guest nothing is loaded.
 *   constructor() { followContacts({ own: [this.requests] }); }
 */
export function followContacts({ own = [], load, clear, group, others = [] }: Following): void {
  const socket = inject(MainSocket);
  const isSeen = inView();
  const isDue = signal(false);
  const loadOwn = () => {
    if (!storage.read('token')) return;
    untracked(() => {
      for (const one of own) {
        if ('start' in one) one.start();
        else one.load();
      }
      load?.();
    });
  };

  /** What stands there from the last time stays until something has changed. */
  const enter = () => {
    if (own.length && own.every(({ state }) => state() === 'shown')) own.forEach((one) => one.lookAgain());
    else loadOwn();
  };

  inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener('ionViewWillEnter', enter);
  for (const one of own) one.isForOwner = true;
  whenOwnerLeaves(() => {
    for (const one of own) {
      if ('clear' in one) one.clear();
      else one.forget();
    }
  });
  whenUserChanges(() => {
    clear?.();
    loadOwn();
  });
  listening()(socket.heard('wchat-contacts', ...others), (message) => {
    const isOut = 'refusal' in message && message.chats_id === group?.();
    if (!isOut) isDue.set(true);
  });
  // What is the reader's own hears of it by itself.
  if (load) whenServerBack(() => isDue.set(true));
  effect(() => {
    if (!isDue() || !isSeen()) return;
    isDue.set(false);
    loadOwn();
  });
}
