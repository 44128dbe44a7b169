import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaOfferingAnswerer } from '../../../../../contract/qa/question';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../../../components/common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { ScoreStarComponent } from '../answerer/score-star.component';
import { QaPages } from '../qa-pages';

/** An answerer in a list: what others say of him, and what a question to him costs. */
@Component({
  selector: 'app-qa-list-item-one',
  imports: [
    CountedPipe,
    GroupedPipe,
    IconDirective,
    LevelBadgeComponent,
    RoleBadgeComponent,
    ScoreStarComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  template: `
    @let one = item();
    <button type="button" class="who-is" (click)="pages.gotoUser(one.uid)">
      <app-user-avatar [width]="60" [height]="60" [avatar]="one.mzqheadimg" [avatarFrame]="one.avatar_frame" />
      <span class="lines">
        <span class="name">
          <b>{{ one.nickname }}</b>
          <app-role-badge [gid]="one.gid" />
          <app-level-badge [level]="one.exp_level" />
        </span>
        <span class="row">
          @if (+one.rate_score) {
            <app-score-star [score]="one.rate_score" /><span class="when num">{{ one.rate_score }}</span>
          } @else {
            <span class="when">{{ 'qa.label.noRating' | translate }}</span>
          }
        </span>
        <span class="when num cut"
          >{{ one.consult_count | counted: ('qa.label.consultations' | translate) }}
          @for (tag of one.tag; track tag) {
            · {{ tag }}
          }
        </span>
      </span>
    </button>
    <button type="button" class="btn mini soft" (click)="pages.gotoAsk(one.uid)">
      @if (one.dianquan) {
        <svg icon="coin" class="i-12"></svg>{{ 'qa.label.consultFor' | translate: { value: (one.dianquan | grouped) } }}
      } @else {
        {{ 'qa.label.consultFree' | translate }}
      }
    </button>
  `,
  styles: `
    /* Where letters are large, the button stands below. */
    :host {
      flex-wrap: wrap;
      min-height: 88px;
      padding-left: var(--vt-edge);
      background: var(--vt-card);
    }
    .who-is {
      display: flex;
      flex: 1 1 10.5rem;
      align-items: center;
      gap: 4px;
      min-width: 0;
      text-align: left;
    }
    app-user-avatar {
      margin-left: -5px;
    }
    .row {
      gap: 4px;
    }
    .cut {
      display: block;
    }
    .btn {
      margin-left: auto;
    }
  `,
  host: { class: 'rank-row' },
})
export class QaListItemOneComponent {
  protected readonly pages = inject(QaPages);
  readonly item = input.required<QaOfferingAnswerer>();
}
