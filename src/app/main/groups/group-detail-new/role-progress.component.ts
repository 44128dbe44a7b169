import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupOwnerLevel } from '../../../../../contract/community/group';
import { IconDirective } from '../../../components/common/icon/icon.directive';

/** How far somebody who runs a circle has come with the tasks of his role. */
@Component({
  selector: 'app-role-progress',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" class="goal" (click)="opened.emit()">
      <span class="row">
        <svg class="i-16 role" [icon]="role().group_role === 'newbie_creator' ? 'spark' : 'role-staff'"></svg>
        <span class="num">{{
          'community.group.label.task_completion_progress' | translate: { role: label(), value: role().progress_bar }
        }}</span>
        <span class="accent">{{ 'community.group.button.view_detail' | translate }}</span>
      </span>
      <i class="meter" [style.--done]="role().progress_bar"></i>
    </button>
  `,
  styles: `
    .goal {
      display: block;
      width: 100%;
      margin-bottom: 12px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      text-align: left;
    }
    .goal .row {
      gap: 4px;
    }
    .goal .role {
      margin-right: 2px;
    }
    .goal .accent {
      margin-left: auto;
    }
  `,
})
export class RoleProgressComponent {
  readonly role = input.required<GroupOwnerLevel>();
  /** What the role is called. */
  readonly label = input.required<string>();
  readonly opened = output<void>();
}
