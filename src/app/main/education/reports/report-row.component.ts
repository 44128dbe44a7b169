import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BroadcastItem } from '../../../../../contract/edu/broadcast';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../service/common.service';
import { inOneLine, plainText } from '../../../utils/plain-text';
import { PlayButtonComponent } from './play-button.component';

/** A daily report in a list: a tap opens its text, its button plays it. */
@Component({
  selector: 'app-report-row',
  imports: [CalmSrcDirective, DateFormatPipe, GroupedPipe, MzqheadPipe, PlayButtonComponent, TranslatePipe],
  template: `
    @let report = data();
    <button type="button" class="open" (click)="gotoDetail()">
      <img alt="" class="cov" decoding="async" [calmSrc]="report.image | mzqhead: 216 : 216" />
      <span class="grow">
        <b class="cut">{{ report.title }}</b>
        <span class="when cut">{{ words() }}</span>
        <span class="when cut num"
          >{{ report.play_times | grouped }} {{ 'education.text.plays' | translate }} ·
          {{ report.addtime | dateFormat: 'yyyy-MM-dd' }}</span
        >
      </span>
    </button>
    <app-play-button [report]="report" (played)="played.emit()" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      padding-right: 4px;
    }
    .open {
      display: flex;
      flex: 1;
      align-items: center;
      gap: 12px;
      min-width: 0;
      padding: 12px 8px 12px var(--vt-edge);
      text-align: start;
    }
    .cov {
      --s: 64px;
      border-radius: var(--vt-radius);
    }
    b,
    .when {
      display: block;
    }
  `,
})
export class ReportRowComponent {
  private readonly common = inject(CommonService);
  readonly data = input.required<BroadcastItem>();
  readonly played = output<void>();
  protected readonly words = computed(() => plainText(inOneLine(this.data().content)).replace(/\[\w+\]/g, ''));

  protected gotoDetail(): void {
    const name = this.common.getLangByPath('news.title.details');
    this.common.gotoDetail('daily-report-detail', { id: this.data().id }, { name });
  }
}
