import { inject } from '@angular/core';
import type { PublicUserInfo } from '../../../../contract/members/userinfo';
import { CommonService } from '../../service/common.service';
import { liveDialogs } from './live-dialogs';

/**
 * Opens the card of somebody in a live room: `private readonly showUserInfo = userCard();`. The second argument hears
 * whom the viewer wants to address, or of "dismiss" when he leaves for that user's home.
 */
export function userCard() {
  const common = inject(CommonService);
  return async (data: string, dismiss: (answer: PublicUserInfo | 'dismiss') => void): Promise<void> =>
    common.openModal({
      component: await liveDialogs['teacher-info'](),
      id: 'liveUserInfo',
      componentProps: { data, dismiss },
      cssClass: 'modal-user-info live-teacher-info-modal no-safe-area-top',
      showBackdrop: true,
    });
}
