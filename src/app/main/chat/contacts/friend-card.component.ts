import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FriendInfo } from '../../../../../contract/wchat/friend';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';

/** Who somebody is in a chat: `<app-friend-card [friend]="friendDetail()" />`. */
@Component({
  selector: 'app-friend-card',
  imports: [IconDirective, TranslatePipe, UserAvatarComponent],
  template: `
    @let person = friend();
    <app-user-avatar [avatar]="person.mzqheadimg" [avatarFrame]="person.avatar_frame" [width]="56" [height]="56" />
    <div class="grow">
      <h2 class="name">
        <b>{{ person.remark_name || person.nickname }}</b>
        @if (person.sex === '1') {
          <svg icon="male" class="i-16" role="img" [attr.aria-label]="'ucenter.label.male' | translate"></svg>
        } @else if (person.sex === '2') {
          <svg icon="female" class="i-16" role="img" [attr.aria-label]="'ucenter.label.female' | translate"></svg>
        }
      </h2>
      <p>{{ 'chat.text.nickname' | translate }}: {{ person.nickname }}</p>
      <p>{{ 'chat.text.vantId' | translate }}: {{ person.username }}</p>
      @if (person.user_title.length) {
        <div class="titles">
          @for (title of person.user_title; track title.id) {
            <img [src]="title.image" [alt]="title.name" />
          }
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      padding: 12px var(--vt-edge) 16px;
      margin-bottom: var(--vt-space-4);
      background: var(--vt-card);
    }
    .name {
      height: auto;
      line-height: var(--vt-lead-title);
      font-size: var(--vt-text-title);
    }
    .name svg {
      flex: none;
    }
    p {
      margin-top: 2px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-070);
      overflow-wrap: anywhere;
    }
    .titles {
      display: flex;
      flex-wrap: wrap;
      gap: 4px;
      margin-top: 8px;
    }
    .titles img {
      height: 20px;
    }
  `,
})
export class FriendCardComponent {
  readonly friend = input.required<FriendInfo>();
}
