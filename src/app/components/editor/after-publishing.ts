import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { EventService } from '../../service/event.service';

/**
 * Whoever comes back to the home tab with something new finds it there: the column of the newest posts comes to the front.
 * Call the result before the editor leaves.
 *   private readonly showNewPost = showsNewPost();
 */
export function showsNewPost(): () => void {
  const events = inject(EventService);
  const router = inject(Router);
  const isArrival = (event: unknown) => event instanceof NavigationEnd;
  return () =>
    router.events.pipe(filter(isArrival), take(1)).subscribe(() => {
      if (!/^\/(tabs\/home)?([?;]|$)/.test(router.url)) return;
      events.setTakeEvent({ code: 0, page: 'home', type: 'root', data: { code: 'new' } });
    });
}
