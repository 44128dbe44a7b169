import { inject, Injectable, signal } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { storage } from '../../../utils/storage';

const startsAfter = 200;

/** Explains the mentions once, to everybody who writes for the first time. */
@Injectable()
export class Guidance {
  private readonly common = inject(CommonService);
  readonly isDue = signal(false);
  private isLeft = false;

  /** When the editor is shown. */
  check(): void {
    this.isLeft = false;
    if (storage.read('new_guidance')['friend_list_guidance'] === '1') return;
    this.isDue.set(true);
    setTimeout(() => this.startDriver(), startsAfter);
  }

  /** Whoever is quick has published before it is there: it must not open over the next page. */
  leave(): void {
    this.isLeft = true;
    if (this.isDue()) void this.common.closePopover();
  }

  async openFriendListGuidance(event: Event): Promise<void> {
    const { FriendListGuidancePage } = await import('../../../modal/friend-list-guidance/friend-list-guidance.page');
    if (this.isLeft) return;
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
    if (!this.isLeft) document.getElementById('friend_list_guidance')?.click();
  }
}
