import { inject } from '@angular/core';
import { debounceTime } from 'rxjs';
import { listening } from '../utils/listening';
import { MainSocket } from './main-socket';

/** Several often come at once, such as a tip with its comment. */
const together = 500;

/** Reacts when the reader has got notices or somebody wants to be his friend, for as long as its page lives. */
export function whenNoticed(react: () => void): void {
  const news = inject(MainSocket).heard('community-notice', 'wchat-friend-apply');
  listening()(news.pipe(debounceTime(together)), react);
}
