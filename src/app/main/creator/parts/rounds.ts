import { computed, type Signal, signal } from '@angular/core';
import { whenUserChanges } from '../../../service/user-changes';

/**
 * What a page shows is built anew for every choice, and for every reader: nobody sees the figures of another one.
 *   @for (round of rounds(); track round) { … }
 */
export function rounds(choice: Signal<unknown> = signal(undefined)): Signal<[string]> {
  const reader = signal(0);
  whenUserChanges(() => reader.update((count) => count + 1));
  return computed(() => [`${reader()} ${String(choice())}`]);
}
