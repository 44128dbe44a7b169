import { Component, computed, inject, input, output } from '@angular/core';
import type { DialogAnswer } from '../../service/common-dialogs';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';

/**
 * Which of the last days figures are about, at the end of their heading: a tap opens the choice. It tells of every choice,
 * also of the same one, and whoever loads the figures says with `selected` what stands there.
 *   <app-range-button [ranges]="['7 days', '15 days']" [selected]="range()" (chosen)="load($event)" />
 */
@Component({
  selector: 'app-range-button',
  imports: [IconDirective],
  template: `
    <button type="button" class="chip" aria-haspopup="dialog" (click)="goSelect()">
      {{ label() }}<svg icon="down" class="i-12"></svg>
    </button>
  `,
  styles: `
    :host {
      flex: none;
      margin-left: auto;
    }
    .chip {
      background: var(--chip, var(--vt-sunken));
      color: inherit;
      font-weight: var(--vt-weight);
    }
  `,
})
export class RangeButtonComponent {
  private readonly common = inject(CommonService);
  /** Their names; the keys count from 1. */
  readonly ranges = input.required<readonly string[]>();
  readonly selected = input.required<number>();
  readonly chosen = output<number>();
  protected readonly label = computed(() => this.ranges()[this.selected() - 1]);

  protected async goSelect(): Promise<void> {
    const { AnalysticRangeSelectPage } = await import('../../modal/analystic-range-select/analystic-range-select.page');
    const timeRanges = this.ranges().map((value, index) => ({ key: index + 1, value }));
    await this.common.openModal(
      {
        component: AnalysticRangeSelectPage,
        componentProps: { timeRanges, selected: this.selected() },
        cssClass: 'modal-40 no-safe-area-top',
      },
      ({ data }: DialogAnswer<{ selected: number }>) => data && this.chosen.emit(data.selected),
    );
  }
}
