import { signal } from '@angular/core';

/** How many messages that leave by themselves are on the screen. A newly awarded title waits for them. */
export const messagesInFront = signal(0);

let isThere: Promise<void> | undefined;
let leave = () => {};

/** It fills the screen: from now on messages wait until `titleLeaves`. */
export function titleComes(): void {
  isThere ??= new Promise((resolve) => (leave = resolve));
}

export function titleLeaves(): void {
  isThere = undefined;
  leave();
}

/** `show` puts a message on the screen and completes when it has left again. */
export async function showMessage(show: () => Promise<unknown>): Promise<void> {
  while (isThere) await isThere;
  messagesInFront.update((count) => count + 1);
  try {
    await show();
  } finally {
    messagesInFront.update((count) => count - 1);
  }
}
