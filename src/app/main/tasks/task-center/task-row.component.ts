import { LowerCasePipe } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { RuleSetTask } from '../../../../../contract/achievement/rule_set';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { type IconName, icons } from '../../../components/common/icon/icons';

/** Something to do, what it brings, and the way there. */
@Component({
  selector: 'app-task-row',
  imports: [IconDirective, LowerCasePipe, TranslatePipe],
  template: `
    @let one = task();
    <span class="sign-of"><svg class="i-20" [icon]="one.done ? 'check' : icon()"></svg></span>
    <span class="grow">
      {{ one.name }}
      <small>
        {{ one.description }}
        @if (one.prizes[0]; as prize) {
          <span class="brings">+{{ prize.prize_total }} {{ prize.name | lowercase }}</span>
        }
      </small>
    </span>
    <button type="button" class="btn mini" [class]="one.done ? 'plain' : 'soft'" (click)="go.emit()">
      {{ (one.done ? 'task.text.complete' : 'task.label.go') | translate }}
    </button>
  `,
  host: { class: 'task', '[class.done]': 'task().done' },
})
export class TaskRowComponent {
  readonly task = input.required<RuleSetTask>();
  readonly go = output<void>();

  protected readonly icon = computed((): IconName => {
    const code = this.task().icon_code;
    return code in icons ? (code as IconName) : 'pen';
  });
}
