import { inject } from '@angular/core';
import { EventService } from '../../service/event.service';
import { listening } from '../../utils/listening';
import { storage } from '../../utils/storage';

/** Reacts at once when nobody is signed in any more, or somebody else: what is on the phone was the other one's. */
export function whenOwnerChanges(react: () => void): void {
  let owner = storage.read('userinfo')?.uid ?? '';
  listening()(inject(EventService).getAuthorize(), ({ type, code, data }) => {
    if (type !== 'login' && !(type === 'logout' && code === '0')) return;
    const present = data?.uid ?? '';
    if (present === owner) return;
    owner = present;
    react();
  });
}
