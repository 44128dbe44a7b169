import { booleanAttribute, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupRate } from '../../../../contract/community/group_rate';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { MyDateTimePipe } from '../../pipes/my-date-time.pipe';
import { StarsComponent } from '../common/stars/stars.component';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';
import { UserPages } from '../people/user-pages';

/** Stars and words of a member, and the owner's answer. What one can do with them stands between the tags. */
@Component({
  selector: 'app-rating-card',
  imports: [DateFormatPipe, MyDateTimePipe, StarsComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @let rating = rate();
    <button
      type="button"
      class="face"
      [attr.aria-label]="rating.user.nickname"
      (click)="pages.gotoUserHome(rating.user)"
    >
      <app-user-avatar
        [width]="38"
        [height]="38"
        [avatar]="rating.user.mzqheadimg"
        [avatarFrame]="rating.user.avatar_frame"
      />
    </button>
    <div class="body">
      <div class="name">
        <b>{{ rating.user.nickname }}</b>
        <span class="when">{{
          hasDate() ? (rating.addtime | dateFormat: 'yyyy-MM-dd hh:mm') : (rating.addtime | myDateTime)
        }}</span>
      </div>
      <app-stars [value]="rating.rate_of_group" />
      <p class="words">{{ rating.comment }}</p>
      @if (rating.comment_reply?.comment; as answer) {
        <div class="block small">
          <b>{{ 'community.group.label.circle_leader_Reply' | translate }}</b>
          <p class="words">{{ answer }}</p>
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
    .when {
      flex: none;
      margin-left: auto;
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
  readonly rate = input.required<GroupRate>();
  /** Says when, not how long ago. */
  readonly hasDate = input(false, { transform: booleanAttribute });
}
