import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupMember } from '../../../../contract/community/group';
import { CommonService } from '../../service/common.service';
import { levelNameOf } from '../../service/groups/roles';

/** At the end of a member's row: his role in the circle with its level; nothing for those without one. */
@Component({
  selector: 'app-member-role',
  imports: [TranslatePipe],
  template: `
    @if (role()) {
      @if (levelName(); as level) {
        <span class="tag blue">{{ level }}</span>
      }
      <!-- In large letters the line may break behind the stroke. -->
      {{ role() | translate
      }}{{ isWhole() && member().creator === '1' ? '/​' + ('community.group.label.circle_manager' | translate) : '' }}
    }
  `,
  host: { class: 'role-of' },
})
export class MemberRoleComponent {
  private readonly common = inject(CommonService);
  readonly member = input.required<GroupMember>();
  /** Says of the owner that he is an administrator, too. */
  readonly isWhole = input(false, { transform: booleanAttribute });

  protected readonly role = computed(() => {
    const { creator, is_admin } = this.member();
    if (creator === '1') return 'community.group.label.circle_leader';
    return is_admin === '1' ? 'community.group.label.circle_manager' : '';
  });

  protected levelName(): string {
    return levelNameOf(this.member(), (key) => this.common.getLangByPath(key));
  }
}
