import { effect, inject, Injectable, signal } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { storage } from '../../../utils/storage';
import { ShortPost } from './short-post';

const startsAfter = 200;

/** It stands beside the "@", without a veil. The field gets the focus back from it. */
const look = {
  cssClass: 'poperover_information',
  backdropDismiss: false,
  showBackdrop: false,
  focusTrap: false,
};

/** Explains the mentions once, to everybody who writes for the first time. */
@Injectable()
export class Guidance {
  private readonly common = inject(CommonService);
  private readonly text = inject(ShortPost).typed.content;
  readonly isDue = signal(false);
  private isOpen = false;

  constructor() {
    // It goes with the first letter.
    effect(() => {
      this.text();
      this.close();
    });
  }

  /** When the editor is shown. */
  check(): void {
    if (storage.read('new_guidance')['friend_list_guidance'] === '1') return;
    this.isDue.set(true);
    setTimeout(() => this.startDriver(), startsAfter);
  }

  /** Also before it is there: it must not open over the next page. */
  leave(): void {
    this.isDue.set(false);
    this.close();
  }

  async openFriendListGuidance(event: Event): Promise<void> {
    const { FriendListGuidancePage } = await import('../../../modal/friend-list-guidance/friend-list-guidance.page');
    if (!this.isDue()) return;
    this.isDue.set(false);
    this.isOpen = true;
    await this.common.openPopover(FriendListGuidancePage, event, {}, look);
    this.isOpen = false;
    storage.change('new_guidance', { friend_list_guidance: '1' });
  }

  private close(): void {
    if (this.isOpen) void this.common.closePopover();
  }

  private startDriver(): void {
    document.getElementById('friend_list_guidance')?.click();
  }
}
