import { afterFirstScreen } from '../../utils/first-screen';

/** What a reader of circles opens next is on the phone before he taps; without a line it comes with the tap. */
export function loadAhead(): void {
  void afterFirstScreen()
    .then(() => import('./group-detail-new/group-detail-new.page'))
    .then(() =>
      Promise.all([import('./group-home/group-home.page'), import('./pay-to-join-group/pay-to-join-group.page')]),
    )
    .catch(() => undefined);
}
