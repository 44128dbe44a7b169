import { Component, input } from '@angular/core';
import type { ContestSummary } from '../../../../../../contract/cms/contest-document';
import { VersusComponent } from '../../../../components/contest/versus.component';
import { grouped } from '../../../../utils/grouped';

/** A contest in figures. */
@Component({
  selector: 'app-contest-summary',
  imports: [VersusComponent],
  template: `
    @let sums = data();
    <section class="sect">
      <h2><img src="assets/images/contest/trophy.svg" alt="" />比赛总结</h2>
      <div class="sums">
        @for (
          figure of [
            ['总交易手数', sums.total_lots],
            ['报名人数', sums.total_applicants],
            ['参赛人数', sums.total_participants],
            ['期初净值总额', sums.total_funds],
            ['单笔盈利之最', sums.max_profit?.profit],
          ];
          track figure[0]
        ) {
          <div>
            <b>{{ grouped(figure[1]) }}</b>
            <span>{{ figure[0] }}</span>
          </div>
        }
      </div>
      @if (sums.XAU; as gold) {
        <app-versus title="多空比例（黄金）" long="多单" short="空单" [counts]="gold" />
      }
      @if (sums.XAG; as silver) {
        <app-versus title="多空比例（白银）" long="多单" short="空单" [counts]="silver" />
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
