import { DestroyRef, effect, inject, signal, untracked } from '@angular/core';
import type { SocketMessage } from '../../../service/event-payloads';
import { MainSocket } from '../../../service/main-socket';
import { inView } from '../../../utils/in-view';
import { storage } from '../../../utils/storage';

/**
 * Reacts when friends, requests or groups have changed elsewhere: by somebody else, on the reader's other phone, or while
 * the line was gone. A page that nobody sees waits until it is in front. `others` are further actions of the main socket.
 */
export function whenContactsChange(react: () => void, others: readonly string[] = []): void {
  const socket = inject(MainSocket);
  const isSeen = inView();
  const isDue = signal(false);
  const hear = ({ action }: SocketMessage) => {
    if (action === 'wchat-contacts' || others.includes(action)) isDue.set(true);
  };
  socket.on('d', hear);
  inject(DestroyRef).onDestroy(() => socket.off('d', hear));
  let greetings = untracked(socket.greetings);
  effect(() => {
    if (socket.greetings() === greetings) return;
    greetings = socket.greetings();
    isDue.set(true);
  });
  effect(() => {
    if (!isDue() || !isSeen()) return;
    isDue.set(false);
    // A guest has none.
    if (storage.read('token')) untracked(react);
  });
}
