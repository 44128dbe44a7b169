import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LevelBadgeComponent } from '../../../../components/common/level-badge/level-badge.component';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import { CommonService } from '../../../../service/common.service';
import { CommunityService } from '../../../../service/community.service';
import { HttpService } from '../../../../service/http.service';
import { type OpenedUser, UserPages } from '../../../../service/posts/user-pages';
import { Suggestions } from './suggestions';

interface Person extends OpenedUser {
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  exp_level: number;
}

/** Somebody to follow; his figures stand between the tags. */
@Component({
  selector: 'app-suggested-person',
  imports: [LevelBadgeComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @let user = person();
    <button class="row grow" (click)="pages.gotoUserHome(user)">
      <app-user-avatar
        class="out"
        [width]="40"
        [height]="40"
        [avatar]="user.mzqheadimg"
        [avatarFrame]="user.avatar_frame"
      />
      <span class="grow">
        <span class="name">
          <b>{{ user.nickname }}</b>
          <app-level-badge [level]="user.exp_level" />
          @if (user.gid === '4') {
            <span class="tag blue">{{ 'community.text.starAnalyst' | translate }}</span>
          }
        </span>
        <small class="num cut"><ng-content /></small>
      </span>
    </button>
    @if (isJoined()) {
      <button class="btn mini plain" (click)="cancelAttention()">
        {{ 'community.text.cancelAttention' | translate }}
      </button>
    } @else {
      <button class="btn mini soft" (click)="doAttention()">{{ 'community.text.follow' | translate }}</button>
    }
  `,
  styleUrl: './person.component.css',
})
export class PersonComponent {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly http = inject(HttpService);
  private readonly suggestions = inject(Suggestions);
  protected readonly pages = inject(UserPages);

  readonly person = input.required<Person>();
  protected readonly isJoined = computed(() => this.suggestions.joined().has(this.person().uid));

  protected doAttention(): void {
    if (!this.http.getToken()) this.common.openLoginPage();
    else if (this.person().uid) this.communityService.doAttention(this.person().uid);
  }

  protected cancelAttention(): void {
    if (!this.http.getToken()) this.common.openLoginPage();
    else if (this.person().uid) this.communityService.cancelAttention(this.person().uid);
  }
}
