import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { CommonService } from '../../service/common.service';
import { EventService } from '../../service/event.service';

/** What somebody can do with his open microphone. Whoever runs the link hears of it on the bus. */
@Component({
  selector: 'app-live-chat-modal',
  imports: [IconDirective, TranslatePipe],
  template: `
    <h2>{{ 'education.text.onlineChat' | translate }}</h2>
    <div class="round-doors">
      @if (liveStatus().isMute) {
        <button type="button" (click)="mute(false)">
          <span><svg icon="mic"></svg></span>{{ 'education.text.unmute' | translate }}
        </button>
      } @else {
        <button type="button" (click)="mute(true)">
          <span><svg icon="muted"></svg></span>{{ 'education.text.mute' | translate }}
        </button>
      }
      <button type="button" (click)="disconnect()">
        <span class="end-it"><svg icon="close"></svg></span>{{ 'education.text.disconnect' | translate }}
      </button>
    </div>
    <div class="choices">
      <button type="button" class="last" (click)="common.closeModal()">
        {{ 'education.text.cancel' | translate }}
      </button>
    </div>
  `,
  styles: `
    .round-doors {
      display: flex;
      justify-content: center;
      gap: 48px;
      padding: 16px 0 24px;
    }
    .round-doors button {
      display: grid;
      justify-items: center;
      gap: 8px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-070);
    }
    .round-doors span {
      display: grid;
      place-items: center;
      width: 60px;
      height: 60px;
      border-radius: 50%;
      background: var(--vt-sunken);
      color: var(--vt-font-color-100);
    }
    .round-doors .end-it {
      background: var(--vt-badge);
      color: var(--vt-on-accent);
    }
    :host {
      padding-bottom: var(--ion-safe-area-bottom, 0px);
    }
    h2 {
      padding-top: 20px;
      font-size: var(--vt-text-title);
      line-height: var(--vt-lead-title);
      text-align: center;
    }
  `,
})
export class LiveChatModalPage {
  protected readonly common = inject(CommonService);
  private readonly events = inject(EventService);

  readonly liveStatus = input.required<{ isMute: boolean }>();

  protected mute(isMute: boolean): void {
    this.events.setOpenLiveBottomNotice({
      type: isMute ? 1 : 2,
      content: this.common.getLangByPath(isMute ? 'education.text.nowMuted' : 'education.text.nowUnmuted'),
    });
    this.events.setLiveStatus({ isMute });
    void this.common.closeModal();
  }

  protected disconnect(): void {
    this.events.setOpenLiveBottomNotice({ type: 0, content: this.common.getLangByPath('education.text.linkEnded') });
    void this.common.closeModal();
  }
}
