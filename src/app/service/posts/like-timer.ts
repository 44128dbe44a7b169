import { inject, signal } from '@angular/core';
import { CommunityService } from '../community.service';
import type { LikeType } from '../event-payloads';

/** A heart that can be tapped. After each tap it rests for a while, whatever the server answers. Made in a field. */
export class LikeTimer {
  /** While a like that was just given may play. */
  readonly showAnimate = signal(false);
  private readonly communityService = inject(CommunityService);
  private isSet = false;

  constructor(private readonly rest: 1000 | 2000) {}

  tap(type: LikeType, id: string, isLiked: boolean): void {
    if (this.isSet) return;
    this.isSet = true;
    this.showAnimate.set(!isLiked);
    if (isLiked) this.communityService.cancelLike(type, id);
    else this.communityService.doLike(type, id);
    setTimeout(() => {
      this.isSet = false;
      this.showAnimate.set(false);
    }, this.rest);
  }
}
