import { computed, inject, type Signal, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { listening } from '../../utils/listening';

/** Whether a page of the chats is open: people see there what is new. Asked for where things are injected. */
export function onChatPage(): Signal<boolean> {
  const router = inject(Router);
  const address = signal(router.url);
  const arrivals = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  listening()(arrivals, ({ urlAfterRedirects }) => address.set(urlAfterRedirects));
  return computed(() => address().startsWith('/chat'));
}
