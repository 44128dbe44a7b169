import { inject } from '@angular/core';
import { skip } from 'rxjs';
import { listening } from '../utils/listening';
import { EventService } from './event.service';

/** Reacts to every sign-in and sign-out from now on, for as long as the page lives. */
export const whenUserChanges = (react: () => void): void =>
  listening()(inject(EventService).getAuthorize().pipe(skip(1)), react);
