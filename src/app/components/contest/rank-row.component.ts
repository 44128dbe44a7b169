import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LeaderboardRow } from '../../../../contract/cms/plan_join';
import { IconDirective } from '../common/icon/icon.directive';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';
import { rankLabel } from './rank-label';

/**
 * Somebody in a ranking: medal or place, face, name, the way to his curve, and his score. A line beneath his name stands
 * between the tags.
 *   <app-rank-row [row]="row" (detail)="cards.showUserDetail(row.uid)" (chart)="cards.showUserChart(row)" />
 */
@Component({
  selector: 'app-rank-row',
  imports: [IconDirective, TranslatePipe, UserAvatarComponent],
  template: `
    @let one = row();
    <button
      class="whole"
      [attr.aria-label]="'tradeMatch.text.record' | translate: { name: one.nickname }"
      (click)="detail.emit()"
    ></button>
    @if (medal(); as medal) {
      <img class="medal" [alt]="place()" [src]="medal" />
    } @else {
      <span class="place num">{{ place() }}</span>
    }
    <app-user-avatar [avatar]="one.mzqheadimg" />
    <span class="lines">
      <span class="name">
        <b>{{ one.nickname }}{{ isMe() ? ('tradeMatch.text.me' | translate) : '' }}</b>
      </span>
      <ng-content />
    </span>
    @if (!isMe()) {
      <button
        class="tap"
        [attr.aria-label]="'tradeMatch.text.curve' | translate: { name: one.nickname }"
        (click)="chart.emit()"
      >
        <svg icon="trend" class="i-20"></svg>
      </button>
    }
    @if (!label()) {
      <span class="figure">{{ one.orderby_value }}</span>
    }
  `,
  styles: `
    .whole {
      position: absolute;
      inset: 0;
    }
    .whole:active {
      background: var(--vt-press);
    }
  `,
  host: { class: 'rank-row', '[class.me]': 'isMe()' },
})
export class RankRowComponent {
  readonly row = input.required<LeaderboardRow>();
  /** The reader himself: he needs no way to his own curve. */
  readonly isMe = input(false, { transform: booleanAttribute });
  /** The place as results say it, where no score counts any more. */
  readonly label = input<string>();
  readonly detail = output<void>();
  readonly chart = output<void>();

  protected readonly place = computed(() => this.label() ?? rankLabel(this.row().end_rank));
  protected readonly medal = computed(() => {
    const place = Number(this.row().end_rank);
    return place >= 1 && place <= 3 ? `assets/images/challenge_top${place}.png` : '';
  });
}
