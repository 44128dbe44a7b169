import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LiveGiftMessage } from '../../../../../contract/live/actions';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { EventService } from '../../../service/event.service';
import { listening } from '../../../utils/listening';

/** Milliseconds: it stands, then it fades. */
const stays = 2000;
const fades = 500;

interface Banner {
  id: number;
  nickname: string;
  mzqheadimg: string;
  gift?: LiveGiftMessage;
}

/** Short banners over the talk: one for each gift, and one at a time for those who come in. */
@Component({
  selector: 'app-gift-animate',
  imports: [TranslatePipe, UserAvatarComponent],
  template: `
    @for (banner of banners(); track banner.id) {
      @if (banner.gift; as gift) {
        <div class="shout gift" animate.leave="leaving">
          <app-user-avatar [width]="36" [height]="36" [avatar]="banner.mzqheadimg" />
          <span class="words">
            <span class="cut">{{ banner.nickname }}</span>
            <small class="cut">{{ 'education.text.sendGift' | translate }} {{ gift.gift.name }}</small>
          </span>
          <img class="present" alt="" [src]="gift.gift.bigicon" /><b>×{{ gift.num }}</b>
        </div>
      } @else {
        <div class="shout entry" animate.leave="leaving">
          <app-user-avatar [width]="24" [height]="24" [avatar]="banner.mzqheadimg" />
          <span class="cut">{{ banner.nickname }} {{ 'education.text.joinLiveRoom' | translate }}</span>
        </div>
      }
    }
  `,
  styles: `
    :host {
      max-width: calc(100% - 96px);
      pointer-events: none;
    }
    .shout {
      justify-self: start;
      max-width: 100%;
      animation: arrive var(--vt-move) var(--vt-ease);
    }
    .words {
      min-width: 0;
    }
    .entry {
      height: 32px;
    }
    .entry .cut {
      max-width: none;
    }
    .leaving {
      opacity: 0;
      transition: opacity 0.5s;
    }
    :host(.no-gifts) .gift,
    :host(.no-entries) .entry {
      display: none;
    }
    @keyframes arrive {
      from {
        transform: translateX(-24px);
        opacity: 0;
      }
    }
  `,
  host: { class: 'shouts', 'aria-hidden': 'true' },
})
export class GiftAnimateComponent {
  protected readonly banners = signal<readonly Banner[]>([]);
  private userNotice = false;
  private count = 0;

  constructor() {
    listening()(inject(EventService).nextGiftAnimateEvent(), (event) => {
      if (event && 'u' in event) this.showEntry(event.u);
      else if (event?.data) this.show({ ...event.data, gift: event.data });
    });
  }

  /** Before the page is left. */
  clear(): void {
    this.banners.set([]);
  }

  /** Whoever comes in meanwhile goes without. */
  private showEntry(person: { nickname: string; mzqheadimg: string }): void {
    if (this.userNotice) return;
    this.userNotice = true;
    this.show(person);
    setTimeout(() => (this.userNotice = false), stays + fades);
  }

  private show({ nickname, mzqheadimg, gift }: Omit<Banner, 'id'>): void {
    const id = this.count++;
    this.banners.update((banners) => [...banners, { id, nickname, mzqheadimg, ...(gift && { gift }) }]);
    setTimeout(() => this.banners.update((banners) => banners.filter((banner) => banner.id !== id)), stays);
  }
}
