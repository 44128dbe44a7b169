import { computed, inject, type Signal, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { listening } from '../../utils/listening';

/** In the chats people see what is new. */
export const chatPages = /^\/chat/;
/** There 发布 stands at the top: a tap on it must not open what has just arrived. */
export const editors =
  /^\/(community\/submit-|addCommunity|addWeitie|creator-haowen|haowen-operation|qa\/(ask|submit-answer))/;

/** Whether one of these pages is in front. Asked for where things are injected. */
export function onPage(...pages: RegExp[]): Signal<boolean> {
  const router = inject(Router);
  const address = signal(router.url);
  const arrivals = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  listening()(arrivals, ({ urlAfterRedirects }) => address.set(urlAfterRedirects));
  return computed(() => pages.some((page) => page.test(address())));
}
