import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContestSummary } from '../../../../../../contract/cms/contest-document';
import { VersusComponent } from '../../../../components/contest/versus.component';
import { grouped } from '../../../../utils/grouped';

/** A contest in figures. */
@Component({
  selector: 'app-contest-summary',
  imports: [TranslatePipe, VersusComponent],
  template: `
    @let sums = data();
    <section class="sect">
      <h2><img src="assets/images/contest/trophy.svg" alt="" />{{ 'tradeMatch.title.summary' | translate }}</h2>
      <div class="sums">
        @for (
          figure of [
            ['tradeMatch.text.totalLots', sums.total_lots],
            ['tradeMatch.text.applicants', sums.total_applicants],
            ['tradeMatch.text.participants', sums.total_participants],
            ['tradeMatch.text.startFunds', sums.total_funds],
            ['tradeMatch.text.maxProfit', sums.max_profit?.profit],
          ];
          track figure[0]
        ) {
          <div>
            <b>{{ grouped(figure[1]) }}</b>
            <span>{{ figure[0] ?? '' | translate }}</span>
          </div>
        }
      </div>
      @let long = 'tradeMatch.text.long' | translate;
      @let short = 'tradeMatch.text.short' | translate;
      @if (sums.XAU; as gold) {
        <app-versus [title]="'tradeMatch.text.goldSides' | translate" [long]="long" [short]="short" [counts]="gold" />
      }
      @if (sums.XAG; as silver) {
        <app-versus
          [title]="'tradeMatch.text.silverSides' | translate"
          [long]="long"
          [short]="short"
          [counts]="silver"
        />
      }
    </section>
  `,
  styles: `
    .sect {
      padding-bottom: 8px;
    }
    .sums {
      margin-bottom: 8px;
    }
  `,
})
export class SummaryComponent {
  readonly data = input.required<ContestSummary>();

  /** A figure that isn't there has a dash in its place. */
  protected readonly grouped = (figure: string | undefined): string => grouped(figure) || '–';
}
