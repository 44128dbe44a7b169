import { inject } from '@angular/core';
import { merge, skip } from 'rxjs';
import { EventService } from '../../service/event.service';
import { listening } from '../../utils/listening';

/** Reacts to every sign-in and sign-out from now on, for as long as the page lives. */
export function whenUserChanges(react: () => void): void {
  const events = inject(EventService);
  const changes = merge(events.getLoginEvent().pipe(skip(1)), events.getAuthorize().pipe(skip(1)));
  listening()(changes, react);
}
