import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupMember } from '../../../../../contract/wchat/wgroup';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';

/** Members of a chat group by their faces: `<app-member-grid [members]="members()" (opened)="goUserhome($event.uid)" />`. */
@Component({
  selector: 'app-member-grid',
  imports: [IconDirective, TranslatePipe, UserAvatarComponent],
  template: `
    @for (member of members(); track member.uid) {
      <button type="button" (click)="opened.emit(member)">
        <span class="face">
          <app-user-avatar
            [avatar]="member.mzqheadimg"
            [avatarFrame]="member.avatar_frame"
            [width]="46"
            [height]="46"
          />
          @if (member.is_creator === '1') {
            <svg
              icon="role-star"
              class="role i-16"
              role="img"
              [attr.aria-label]="'chat.text.creator' | translate"
            ></svg>
          }
        </span>
        <span class="cut">{{ member.nickname }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      /* Six in a row, fewer with large letters. */
      grid-template-columns: repeat(auto-fill, minmax(max(3rem, 100% / 6.1), 1fr));
    }
    button {
      display: grid;
      justify-items: center;
      gap: 2px;
      min-width: 0;
      padding: 8px 1px;
      border-radius: var(--vt-radius);
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-070);
      /* Hundreds of members are drawn as they come into sight. */
      content-visibility: auto;
      contain-intrinsic-height: auto 82px;
    }
    button:active {
      background: var(--vt-press);
    }
    .face {
      position: relative;
      display: grid;
    }
    .face svg {
      position: absolute;
      right: 0;
      bottom: 0;
    }
    .cut {
      max-width: 100%;
    }
  `,
})
export class MemberGridComponent {
  readonly members = input.required<readonly ChatGroupMember[]>();
  readonly opened = output<ChatGroupMember>();
}
