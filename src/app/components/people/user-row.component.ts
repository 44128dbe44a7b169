import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CountedPipe } from '../../pipes/counted.pipe';
import { watch } from '../../service/shared-records';
import { RoleBadgeComponent } from '../common/role-badge/role-badge.component';
import { VerifiedFaceComponent } from '../common/verified-face/verified-face.component';
import { FollowButtonComponent } from './follow-button.component';
import type { ShownPerson } from './people';
import { type OpenedUser, UserPages } from './user-pages';

/**
 * Somebody in a list: a tap opens his home, the button follows him. What a list shows otherwise stands between the tags,
 * in place of the face, the badge, the figures or the buttons:
 *   <app-user-row [user]="user">
 *     <app-level-badge badge [level]="user.exp_level" />{{ user.country }}
 *     <button end>…</button>
 *   </app-user-row>
 */
@Component({
  selector: 'app-user-row',
  imports: [CountedPipe, FollowButtonComponent, RoleBadgeComponent, TranslatePipe, VerifiedFaceComponent],
  template: `
    @let person = shown();
    <button type="button" class="row grow" (click)="open()">
      <ng-content select="[face]"><app-verified-face [user]="person" /></ng-content>
      <span class="grow">
        <span class="name">
          <b>{{ person.nickname }}</b>
          <ng-content select="[badge]"><app-role-badge [gid]="person.gid" /></ng-content>
        </span>
        <small class="num">
          <ng-content>
            {{ person.article || 0 | counted: ('ucenter.text.countedPosts' | translate) }} ·
            {{ person.fans || 0 | counted: ('ucenter.text.countedFans' | translate) }}
          </ng-content>
        </small>
      </span>
    </button>
    <ng-content select="[end]">
      <app-follow-button plus [user]="person" [isFollowed]="person.attention_to === '1'" />
    </ng-content>
  `,
  styleUrl: './user-row.component.css',
  host: { class: 'cell person' },
})
export class UserRowComponent {
  private readonly pages = inject(UserPages);

  readonly user = input.required<ShownPerson>();
  /** Whose home a tap opens, where that is not plainly the user's. */
  readonly home = input<OpenedUser>();
  readonly opened = output<void>();

  protected readonly shown = watch(this.user);

  protected open(): void {
    this.opened.emit();
    this.pages.gotoUserHome(this.home() ?? this.user());
  }
}
