import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BroadcastItem } from '../../../../../contract/edu/broadcast';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { DailyReports } from '../../../components/education/reports/daily-reports';

/** Shows whether a report sounds, or is about to. */
@Component({
  selector: 'app-play-button',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button
      type="button"
      class="tap"
      [class.on]="isPlaying()"
      [attr.aria-busy]="isComing() || null"
      [attr.aria-label]="
        ((isPlaying() ? 'education.button.pause' : 'education.button.play') | translate) + ' ' + report().title
      "
      (click)="played.emit()"
    >
      @if (isComing()) {
        <i class="spin"></i>
      } @else {
        <svg class="i-20" [icon]="isPlaying() ? 'pause' : 'play'"></svg>
      }
    </button>
  `,
  styles: `
    .tap {
      color: var(--vt-accent);
    }
    .tap::before {
      content: '';
      position: absolute;
      width: 36px;
      height: 36px;
      border-radius: 50%;
      background: var(--vt-accent-soft);
    }
    .i,
    .spin {
      position: relative;
    }
    .on {
      color: var(--vt-on-accent);
    }
    .on::before {
      background: var(--vt-accent-fill);
    }
  `,
})
export class PlayButtonComponent {
  private readonly reports = inject(DailyReports);
  readonly report = input.required<BroadcastItem>();
  readonly played = output<void>();
  protected readonly isPlaying = computed(() => this.reports.isPlaying(this.report()));
  protected readonly isComing = computed(() => this.reports.isWaiting() && this.isPlaying());
}
