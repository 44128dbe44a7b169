import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeMatchResult } from '../../../../../../contract/cms/contest-document';
import { SafeHtmlPipe } from '../../../../pipes/safe-html.pipe';

/** What there is to win in a contest. Whatever its file leaves out stays away. */
@Component({
  selector: 'app-contest-awards',
  imports: [SafeHtmlPipe, TranslatePipe],
  template: `
    @let texts = data();
    @for (group of texts.award_groups ?? []; track $index) {
      <section class="sect">
        <h2><img [src]="group.title_img" alt="" />{{ group.title }}</h2>
        <ul>
          @for (line of group.awards_summary ?? []; track $index) {
            <li>{{ line.award }}</li>
          }
        </ul>
        @if (texts.awards_tips) {
          <div class="small ink-070" [innerHTML]="texts.awards_tips | safeHtml"></div>
        }
      </section>
    }
    @if (texts.special_prize?.length) {
      <section class="sect">
        <h2><img [src]="texts.special_prize_title_img" alt="" />{{ 'tradeMatch.title.specialPrizes' | translate }}</h2>
        @for (prize of texts.special_prize; track $index) {
          <p class="prize-line">
            <b>{{ prize.title }}</b>
            @if ($first) {
              <span class="tag gold">{{ 'tradeMatch.text.grandPrize' | translate }}</span>
            }
            <b class="won">{{ prize.prize }}</b>
            <span class="small ink-050">{{ prize.subtitle }}</span>
          </p>
        }
      </section>
    }
    @for (group of texts.prize_groups ?? []; track $index) {
      <section class="sect">
        <h2><img [src]="group.title_img" alt="" />{{ group.title }}</h2>
        <ul>
          @for (line of group.prize ?? []; track $index) {
            <li>{{ line.award }}</li>
          }
        </ul>
      </section>
    }
  `,
  styles: `
    .sect {
      padding-bottom: 12px;
    }
    li {
      padding: 4px 0;
    }
    .prize-line {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 8px;
      padding: 8px 0;
      border-top: var(--vt-hair) solid var(--vt-line);
    }
    .prize-line .small {
      width: 100%;
    }
    .won {
      margin-left: auto;
      color: var(--vt-coin);
    }
  `,
})
export class AwardsComponent {
  readonly data = input.required<TradeMatchResult>();
}
