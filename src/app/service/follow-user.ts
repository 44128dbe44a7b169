import { inject } from '@angular/core';
import type { PagedList } from '../utils/paged-list';
import { HttpService } from './http.service';
import { whenUserChanges } from './user-changes';

/**
 * Keeps a list of shared records true when another user reads it. Who signs in goes on where he was, with his own likes,
 * follows and circles. After a logout the list begins anew, and so does one whose very rows are a matter of the reader.
 */
export function followUser<Row>(list: PagedList<Row>, isPersonal = () => false): void {
  const http = inject(HttpService);
  whenUserChanges(() => {
    if (list.state() === 'waiting') return;
    if (http.getToken() && !isPersonal()) list.renew();
    else list.start({ clear: true });
  });
}
