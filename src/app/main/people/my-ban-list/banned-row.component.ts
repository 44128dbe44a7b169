import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BlockListItem } from '../../../../../contract/members/ban';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../../../components/common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';

/** Somebody whom the reader has blocked. Only the button can be tapped: his home stays closed. */
@Component({
  selector: 'app-banned-row',
  imports: [DateFormatPipe, LevelBadgeComponent, RoleBadgeComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @let user = row();
    <app-user-avatar [avatar]="user.mzqheadimg" [avatarFrame]="hasFrame() ? user.avatar_frame : ''" />
    <span class="grow">
      <span class="name">
        <b>{{ user.nickname }}</b>
        <app-role-badge [gid]="user.gid" />
        <app-level-badge [level]="user.exp_level" [highest]="highest()" />
      </span>
      <small class="num">
        {{ user.country ? user.country + ', ' : '' }}{{ user.addtime | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}
      </small>
    </span>
    <button class="btn mini plain" (click)="unbind.emit()">{{ label() | translate }}</button>
  `,
  styles: `
    :host {
      --from: 68px;
      padding: var(--vt-space-2) var(--vt-edge);
      background-color: var(--vt-card);
    }
    :host(:active) {
      background-image: none;
    }
    app-user-avatar {
      margin-left: -4px;
    }
  `,
  host: { class: 'cell person' },
})
export class BannedRowComponent {
  readonly row = input.required<BlockListItem>();
  /** The key of what the button is called. */
  readonly label = input.required<string>();
  readonly hasFrame = input(false, { transform: booleanAttribute });
  /** The highest level with a badge. */
  readonly highest = input(10);
  readonly unbind = output<void>();
}
