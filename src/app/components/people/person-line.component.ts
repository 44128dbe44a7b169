import { booleanAttribute, Component, input } from '@angular/core';
import { LevelBadgeComponent } from '../common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';

interface PersonInLine {
  nickname: string;
  mzqheadimg: string;
  /** Empty or "0" for none. */
  avatar_frame?: string;
  gid: string;
  exp_level?: string | number;
}

/**
 * Face, name, badges and a note, for the rows of pickers: the row around it hears the tap.
 *   <app-picker-row …><app-person-line [user]="user" [note]="user.country" /></app-picker-row>
 */
@Component({
  selector: 'app-person-line',
  imports: [LevelBadgeComponent, RoleBadgeComponent, UserAvatarComponent],
  template: `
    @let hold = holdfocus();
    <app-user-avatar [class.holdfocus]="hold" [avatar]="user().mzqheadimg" [avatarFrame]="user().avatar_frame" />
    <span class="grow" [class.holdfocus]="hold">
      <span class="name" [class.holdfocus]="hold">
        <b [class.holdfocus]="hold">{{ user().nickname }}</b>
        <app-role-badge [class.holdfocus]="hold" [gid]="user().gid" />
        <app-level-badge [class.holdfocus]="hold" [level]="user().exp_level ?? 0" [highest]="highest()" />
      </span>
      <small class="cut" [class.holdfocus]="hold">{{ note() }}</small>
    </span>
  `,
  styles: `
    :host {
      display: contents;
    }
    /* The house's assistant, as in comments. */
    :host(.assistant) b {
      color: var(--vt-name-assistant);
    }
  `,
})
export class PersonLineComponent {
  readonly user = input.required<PersonInLine>();
  readonly note = input('');
  /** See the level badge. */
  readonly highest = input(10);
  /** Marks every part as one whose tap leaves the focus in a text field. */
  readonly holdfocus = input(false, { transform: booleanAttribute });
}
