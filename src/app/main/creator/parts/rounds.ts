import { computed, type Signal, signal } from '@angular/core';
import { shownSession } from '../../../service/user-changes';
import { stored } from '../../../utils/stored';

/**
 * What a page shows is built anew for every choice, and for every reader: nobody sees the figures of another one. Guests
 * have none.
 *   @for (round of rounds(); track round) { … } @empty { <app-sign-in-first /> }
 */
export function rounds(choice: Signal<unknown> = signal(undefined)): Signal<readonly string[]> {
  const [token, session] = [stored('token'), shownSession()];
  return computed(() => (token() && token() === session() ? [`${token()} ${String(choice())}`] : []));
}
