import { Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { CommonService } from '../../service/common.service';

/** So many of the last days, for figures and their curves. */
export interface AnalysticTimeRange {
  key: number;
  value: string;
}

/** Picks a range of days. It closes with `{ selected }`, or without an answer. */
@Component({
  selector: 'app-analystic-range-select',
  imports: [PickerFrameComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'groupSetting.title.filter_data' | translate"
      [label]="'common.button.defind' | translate"
      (confirmed)="confirm()"
    >
      <div role="radiogroup" [attr.aria-label]="'groupSetting.title.filter_data' | translate">
        @for (range of timeRanges(); track range.key) {
          <app-picker-row isSingle [isChosen]="range.key === choice()" (chosen)="choice.set(range.key)">
            <span class="grow">{{ range.value }}</span>
          </app-picker-row>
        }
      </div>
    </app-picker-frame>
  `,
  styles: 'app-picker-row { --from: var(--vt-edge); }',
})
export class AnalysticRangeSelectPage {
  private readonly common = inject(CommonService);
  readonly timeRanges = input.required<readonly AnalysticTimeRange[]>();
  readonly selected = input.required<number>();
  protected readonly choice = linkedSignal(() => this.selected());

  protected confirm(): void {
    void this.common.closeModal({ selected: this.choice() });
  }
}
