/*
 * Shows the long and short orders of a product as two bars with percentages beneath. Both shares
 * come from the same counts and set the widths through `--w`; a bar whose opposite is 0 gets round
 * ends. With no share on either side, dashes replace the figures.
 */
import { Component, computed, input } from '@angular/core';
import type { LongShortCount } from '../../../../contract/cms/plan_join';
import { shareOf } from './share-of';

/** How many orders of a product were long and how many short: `<app-versus title="…" [counts]="XAU" long="…" short="…" />` */
@Component({
  selector: 'app-versus',
  template: `
    <div class="small ink-070">{{ title() }}</div>
    <div class="duel trade">
      <i [style.--w.%]="buy()" [class.alone]="!sell()"></i>
      <i [style.--w.%]="sell()" [class.alone]="!buy()"></i>
    </div>
    <div class="sides">
      <span
        ><b class="up num">{{ isEmpty() ? '–' : buy() + '%' }}</b> {{ long() }}</span
      >
      <span
        >{{ short() }} <b class="down num">{{ isEmpty() ? '–' : sell() + '%' }}</b></span
      >
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .duel {
      border-radius: 4px;
      background: var(--vt-sunken);
    }
    /* Without the other side both ends are round. */
    .duel .alone {
      border-radius: 4px;
    }
  `,
  host: { class: 'versus' },
})
export class VersusComponent {
  readonly title = input.required<string>();
  readonly counts = input.required<LongShortCount>();
  readonly long = input.required<string>();
  readonly short = input.required<string>();

  /**
   * Whole percent, so a tiny side can vanish: 1 of 1000 orders gives 0, and the other bar stands
   * alone at 100.
   */
  protected readonly buy = computed(() => shareOf('buy', this.counts()));
  /**
   * Not 100 less the other: without orders that would give 100 here, and `isEmpty` would never be
   * true.
   */
  protected readonly sell = computed(() => shareOf('sell', this.counts()));
  /** Before the first order neither side has a share. */
  protected readonly isEmpty = computed(() => !this.buy() && !this.sell());
}
