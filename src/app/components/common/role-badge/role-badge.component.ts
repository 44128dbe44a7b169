import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../icon/icon.directive';
import type { IconName } from '../icon/icons';

interface Role {
  icon: IconName;
  name: string;
}
const analyst: Role = { icon: 'role-analyst', name: 'common.role.analyst' };
const star: Role = { icon: 'role-star', name: 'common.role.star' };
const roles: Record<string, Role | undefined> = {
  '21': { icon: 'role-staff', name: 'common.role.staff' },
  '22': { icon: 'role-teacher', name: 'common.role.teacher' },
  '3': analyst,
  '31': analyst,
  '4': star,
  '32': star,
  '30': { icon: 'role-house', name: 'common.role.house' },
};

/** What a user is in the community, by user group; nothing for an ordinary member. */
@Component({
  selector: 'app-role-badge',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (role(); as role) {
      <span role="img" [attr.aria-label]="role.name | translate">
        <svg class="role" [class.i-16]="!isLarge()" [icon]="role.icon"></svg>
      </span>
    }
  `,
  styles: ':host { display: contents; } span { flex: none; display: inline-flex; }',
})
export class RoleBadgeComponent {
  readonly gid = input<string | null | undefined>('');
  readonly isLarge = input(false);
  protected readonly role = computed(() => roles[this.gid() ?? '']);
}
