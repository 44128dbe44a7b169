import { Component, computed, input, output } from '@angular/core';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../../../components/common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { UserRowComponent } from '../../../components/people/user-row.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { watch } from '../../../service/shared-records';
import type { Follow } from './follow-list';

/** Somebody whom another one follows, or who follows him, and whether the reader does. */
@Component({
  selector: 'app-follow-row',
  imports: [
    DateFormatPipe,
    FollowButtonComponent,
    LevelBadgeComponent,
    RoleBadgeComponent,
    UserAvatarComponent,
    UserRowComponent,
  ],
  template: `
    @let person = user();
    <app-user-row [user]="person" [home]="opensInstitutions() ? person : { ...person, institution: null }">
      <app-user-avatar face [avatar]="person.mzqheadimg" [avatarFrame]="isFan() ? '' : person.avatar_frame" />
      <app-role-badge badge [gid]="person.gid" />
      <app-level-badge badge [level]="person.exp_level" [highest]="highest()" />
      {{ isFan() ? (follow().addtime | dateFormat: 'yyyy-MM-dd hh:mm:ss') : follow().country }}
      <app-follow-button
        end
        follow="ucenter.label.attention"
        followed="ucenter.label.cancelSubscription"
        [asks]="asks()"
        [user]="person"
        [isFollowed]="person.attention_to === '1'"
        (unfollowed)="unfollowed.emit()"
      />
    </app-user-row>
  `,
  styles: `
    app-user-avatar {
      margin-left: -4px;
    }
  `,
})
export class FollowRowComponent {
  readonly follow = input.required<Follow>();
  /** Says since when instead of where from. */
  readonly isFan = input(false);
  readonly opensInstitutions = input(false);
  /** The highest level with a badge. */
  readonly highest = input(10);
  /** The key of the question before the reader unfollows somebody. */
  readonly asks = input('ucenter.tips.cancelAttention');
  readonly unfollowed = output<void>();

  protected readonly user = watch(computed(() => this.follow().user));
}
