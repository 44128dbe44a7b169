import { inject, Injectable, signal } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { storage } from '../../../utils/storage';

const startsAfter = 200;

/** Explains the mentions once, to everybody who writes for the first time. */
@Injectable()
export class Guidance {
  private readonly common = inject(CommonService);
  readonly isDue = signal(false);

  /** When the editor is shown. */
  check(): void {
    if (storage.read('new_guidance')['friend_list_guidance'] === '1') return;
    this.isDue.set(true);
    setTimeout(() => this.startDriver(), startsAfter);
  }

  async openFriendListGuidance(event: Event): Promise<void> {
    const { FriendListGuidancePage } = await import('../../../modal/friend-list-guidance/friend-list-guidance.page');
    await this.common.openPopover(
      FriendListGuidancePage,
      event,
      {},
      { cssClass: 'poperover_information', backdropDismiss: false },
    );
    this.isDue.set(false);
    storage.change('new_guidance', { friend_list_guidance: '1' });
  }

  private startDriver(): void {
    document.getElementById('friend_list_guidance')?.click();
  }
}
