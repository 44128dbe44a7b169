import { booleanAttribute, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Person } from '../../../../contract/members/person';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { MyDateTimePipe } from '../../pipes/my-date-time.pipe';
import { StarsComponent } from '../common/stars/stars.component';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';
import { FoldingComponent } from '../community/folding/folding.component';
import { UserPages } from './user-pages';

/**
 * Stars and words, and what was answered to them. What one can do with them stands between the tags.
 *   <app-rating-card [user]="rate.user" [stars]="rate.score" [comment]="rate.comment" [addtime]="rate.addtime" />
 */
@Component({
  selector: 'app-rating-card',
  imports: [DateFormatPipe, FoldingComponent, MyDateTimePipe, StarsComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @if (user(); as rater) {
      <button type="button" class="face" [attr.aria-label]="rater.nickname" (click)="pages.gotoUserHome(rater)">
        <app-user-avatar [width]="38" [height]="38" [avatar]="rater.mzqheadimg" [avatarFrame]="rater.avatar_frame" />
      </button>
    } @else {
      <app-user-avatar class="face" [width]="38" [height]="38" />
    }
    <div class="body">
      <div class="name">
        <b>{{ user()?.nickname ?? ('qa.label.anonymous' | translate) }}</b>
      </div>
      <div class="row">
        <app-stars [value]="stars()" />
        <span class="when num">{{
          hasDate() ? (addtime() | dateFormat: 'yyyy-MM-dd hh:mm:ss') : (addtime() | myDateTime)
        }}</span>
      </div>
      @if (comment(); as words) {
        <app-folding [text]="isShort() ? '' : words">
          <p class="words" [class.cut-3]="isShort()">{{ words }}</p>
        </app-folding>
      }
      @if (answer(); as words) {
        <div class="block small">
          <b>{{ 'community.group.label.circle_leader_Reply' | translate }}</b>
          <p class="words">{{ words }}</p>
        </div>
      }
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      background: var(--vt-card);
    }
    .face {
      align-self: flex-start;
    }
    .row {
      gap: 8px;
    }
    .words {
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'floor' },
})
export class RatingCardComponent {
  protected readonly pages = inject(UserPages);
  /** Whoever has no name here stays unnamed. */
  readonly user = input.required<Person | undefined>();
  readonly stars = input.required<number | string>();
  /** As typed. */
  readonly comment = input('');
  readonly addtime = input('');
  /** Where a list of all ratings is a tap away. */
  readonly isShort = input(false, { transform: booleanAttribute });
  readonly answer = input<string>();
  /** Says when, not how long ago. */
  readonly hasDate = input(false, { transform: booleanAttribute });
}
