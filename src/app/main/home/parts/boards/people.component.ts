/*
 * Collects what the samples of faces, badges and icons run through: ten levels, five roles with
 * their group ids, and icon names read from the icon table itself. A new icon there turns up here
 * without a change.
 */
import { Component } from '@angular/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../../components/common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../../../../components/common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import { type IconName, icons } from '../../../../components/common/icon/icons';
import { face, frame } from '../pictures';

/** Faces, names, badges and icons. */
@Component({
  selector: 'app-people-board',
  imports: [IconDirective, LevelBadgeComponent, RoleBadgeComponent, UserAvatarComponent],
  templateUrl: './people.component.html',
})
export class PeopleBoardComponent {
  protected readonly face = face;
  protected readonly frame = frame;
  /**
   * The index starts at 0, so adding 1 gives the levels 1 to 10.
   */
  protected readonly levels = Array.from({ length: 10 }, (_, index) => index + 1);
  /**
   * Ids come as lists, since one role may have several: '3' and '31' share a name.
   */
  protected readonly roles = [
    { name: '官方', gids: ['21'] },
    { name: '讲师', gids: ['22'] },
    { name: '分析师', gids: ['3', '31'] },
    { name: '星级分析师', gids: ['4', '32'] },
    { name: '机构', gids: ['30'] },
  ];
  /**
   * Drops names that begin with `role-` or `rank-`; one with such a part further in stays.
   * `Object.keys` yields plain strings, hence the cast.
   */
  protected readonly icons = Object.keys(icons).filter((name) => !/^(role|rank)-/.test(name)) as IconName[];
}
