import { DestroyRef, inject } from '@angular/core';
import type { SocketMessage } from './event-payloads';
import { MainSocket } from './main-socket';

/** Several often come at once, such as a tip with its comment. */
const together = 500;

const actions = ['community-notice', 'wchat-friend-apply'];

/** Reacts when the reader has got notices or somebody wants to be his friend, for as long as its page lives. */
export function whenNoticed(react: () => void): void {
  const socket = inject(MainSocket);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const hear = ({ action }: SocketMessage) => {
    if (!actions.includes(action)) return;
    clearTimeout(timer);
    timer = setTimeout(react, together);
  };
  socket.on('d', hear);
  inject(DestroyRef).onDestroy(() => {
    clearTimeout(timer);
    socket.off('d', hear);
  });
}
