import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { watch } from '../../../service/shared-records';
import type { ShownSitIn } from './sit-ins';

/** Below a paid answer in a list: who has read it, what they think, and what that costs. */
@Component({
  selector: 'app-sit-figures',
  imports: [CountedPipe, GroupedPipe, IconDirective, TranslatePipe],
  template: `
    @let one = shown();
    <span>{{ one.visit_count | counted: (readers() | translate) }}</span>
    <span class="thumbs" role="img" [attr.aria-label]="('qa.label.clickLike' | translate) + ' ' + one.like_count"
      ><svg icon="thumb" class="i-16"></svg>{{ one.like_count }}</span
    >
    <span class="thumbs" role="img" [attr.aria-label]="('qa.label.clickTap' | translate) + ' ' + one.tread_count"
      ><svg icon="thumb" class="i-16 turned"></svg>{{ one.tread_count }}</span
    >
    <button type="button" class="btn mini soft" (click)="open.emit()">
      @if (one.is_open === '1') {
        {{ 'qa.text.readAnswer' | translate }}
      } @else {
        <svg icon="coin" class="i-12"></svg>{{ 'qa.label.sitInFor' | translate: { value: (one.dianquan | grouped) } }}
      }
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px 12px;
      margin-top: 8px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
      font-variant-numeric: tabular-nums;
    }
    .btn {
      margin-left: auto;
    }
  `,
})
export class SitFiguresComponent {
  readonly item = input.required<ShownSitIn>();
  protected readonly shown = watch(this.item);
  /** What they are called. */
  readonly readers = input('qa.text.readers');
  readonly open = output<void>();
}
