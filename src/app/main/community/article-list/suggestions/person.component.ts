import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LevelBadgeComponent } from '../../../../components/common/level-badge/level-badge.component';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import { FollowButtonComponent } from '../../../../components/people/follow-button.component';
import type { ShownPerson } from '../../../../components/people/people';
import { UserRowComponent } from '../../../../components/people/user-row.component';
import { watch } from '../../../../service/shared-records';

/** Somebody to follow; his figures stand between the tags. */
@Component({
  selector: 'app-suggested-person',
  imports: [FollowButtonComponent, LevelBadgeComponent, TranslatePipe, UserAvatarComponent, UserRowComponent],
  template: `
    @let user = shown();
    <app-user-row [user]="person()" [home]="home()">
      <app-user-avatar
        face
        class="out"
        [width]="40"
        [height]="40"
        [avatar]="user.mzqheadimg"
        [avatarFrame]="user.avatar_frame"
      />
      <app-level-badge badge [level]="user.exp_level" />
      @if (user.gid === '4') {
        <span badge class="tag blue">{{ 'community.text.starAnalyst' | translate }}</span>
      }
      <ng-content />
      <app-follow-button
        end
        followed="community.text.cancelAttention"
        [user]="user"
        [isFollowed]="user.attention_to === '1'"
      />
    </app-user-row>
  `,
  styles: `
    app-user-row {
      padding-inline: 0;
    }
  `,
})
export class PersonComponent {
  readonly person = input.required<ShownPerson>();
  protected readonly shown = watch(this.person);
  /** From here also the accounts of institutions lead to a person. */
  protected readonly home = computed(() => ({ ...this.person(), institution: null }));
}
