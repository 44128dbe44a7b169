import { inject } from '@angular/core';
import { debounceTime } from 'rxjs';
import { listening } from '../utils/listening';
import { MainSocket } from './main-socket';

/** Several often come at once, such as a tip with its comment. */
const together = 500;

type News = 'community-notice' | 'wchat-friend-apply' | 'user_prize_tips';

function whenTold(actions: News[], react: () => void): void {
  const news = inject(MainSocket).heard(...actions);
  listening()(news.pipe(debounceTime(together)), react);
}

/** Reacts when the reader has got notices or somebody wants to be his friend, for as long as its page lives. */
export const whenNoticed = (react: () => void): void => whenTold(['community-notice', 'wchat-friend-apply'], react);

/** Reacts when points have come, or a notice, which may be about coins. */
export const whenRewarded = (react: () => void): void => whenTold(['community-notice', 'user_prize_tips'], react);
