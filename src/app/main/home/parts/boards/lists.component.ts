/*
 * Hands the picture helpers to a template of sample rows. The class holds no data and no
 * behaviour.
 */
import { Component } from '@angular/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { RoleBadgeComponent } from '../../../../components/common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import { face, frame, scene } from '../pictures';

/** Rows of news, calendar, courses, live rooms and rankings. */
@Component({
  selector: 'app-lists-board',
  imports: [IconDirective, RoleBadgeComponent, UserAvatarComponent],
  templateUrl: './lists.component.html',
})
export class ListsBoardComponent {
  /**
   * Imported functions aren't visible in a template, so each helper is repeated as a field under
   * the same name.
   */
  protected readonly face = face;
  protected readonly frame = frame;
  protected readonly scene = scene;
}
