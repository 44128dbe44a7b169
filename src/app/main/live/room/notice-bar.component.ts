import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { RoomNotices } from './room-notices';

/** What has just happened at the microphone, or what the viewer has to know before he writes. */
@Component({
  selector: 'app-notice-bar',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (notices.notice(); as notice) {
      <div class="told" role="status">
        <svg icon="info" class="i-16"></svg>
        <span class="grow">
          @if (notice.nickname) {
            <b class="accent">{{ notice.nickname }}</b>
          }
          {{ notice.text | translate }}
        </span>
        @if (notices.noticeCountdown() !== undefined) {
          <span class="num ink-050">{{ notices.noticeCountdown() }}s</span>
        }
        <button
          type="button"
          class="tap"
          [attr.aria-label]="'common.button.close' | translate"
          (click)="notices.closeBottomNotice()"
        >
          <svg icon="close" class="i-12"></svg>
        </button>
      </div>
    }
  `,
  styles: `
    .told {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: 40px;
      padding-left: 12px;
      background: var(--vt-accent-soft);
      font-size: var(--vt-text-small);
    }
    .tap {
      height: 40px;
    }
  `,
})
export class NoticeBarComponent {
  protected readonly notices = inject(RoomNotices);
}
