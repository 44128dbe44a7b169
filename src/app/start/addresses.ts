import { inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, type Observable, startWith } from 'rxjs';
import { EventService } from '../service/event.service';
import { UcenterService } from '../service/ucenter.service';
import { listening } from '../utils/listening';
import { storage } from '../utils/storage';

/** Addresses on which other media pause. */
const pausing = [
  'tabs/education/history-video',
  'tabs/education/course-home',
  'tabs/education/course-list',
  'education/live/live-room',
];

/** The present address and every later one. */
function addresses(): Observable<string> {
  const router = inject(Router);
  return router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map(({ urlAfterRedirects }) => urlAfterRedirects),
    startWith(router.url),
  );
}

export function pauseMedia(): void {
  const events = inject(EventService);
  listening()(addresses(), (url) => {
    if (pausing.some((address) => url.indexOf(address) > 0)) events.setAirplayPause({ code: '0' });
  });
}

export function renewUserOnHisTab(): void {
  const [events, ucenter] = [inject(EventService), inject(UcenterService)];
  listening()(addresses(), (url) => {
    if (url === '/tabs/ucenter' && storage.read('token'))
      ucenter.updateUserinfo(() => events.setUserOperation({ code: 'tabs/ucenter' }));
  });
}
