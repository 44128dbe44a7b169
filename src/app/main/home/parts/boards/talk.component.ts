/*
 * Passes the helper for portraits to a template of comments, input bars and chat bubbles, which
 * does the rest with badge and avatar components.
 */
import { Component } from '@angular/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../../components/common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../../../../components/common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import { face } from '../pictures';

/** Comments, input bars and chat bubbles. */
@Component({
  selector: 'app-talk-board',
  imports: [IconDirective, LevelBadgeComponent, RoleBadgeComponent, UserAvatarComponent],
  templateUrl: './talk.component.html',
})
export class TalkBoardComponent {
  /**
   * Repeated as a field because a template sees members of its class, not the imports of the
   * module.
   */
  protected readonly face = face;
}
