import { Component, input } from '@angular/core';
import { IconDirective } from '../../components/common/icon/icon.directive';

/** What became of something that was sent for review: `<app-verdict look="no">{{ '…' | translate }}</app-verdict>` */
@Component({
  selector: 'app-verdict',
  imports: [IconDirective],
  template: `
    <svg class="i-20" [icon]="icons[look()]"></svg>
    <span><ng-content /></span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      padding: 12px;
    }
    .i {
      flex: none;
    }
    :host(.yes) {
      background: var(--vt-ok-soft);
      color: var(--vt-ok);
    }
    :host(.wait) {
      background: var(--vt-warn-soft);
      color: var(--vt-warn);
    }
    :host(.no) {
      background: var(--vt-up-soft);
      color: var(--vt-danger);
    }
  `,
  host: { class: 'group', role: 'status', '[class]': 'look()' },
})
export class VerdictComponent {
  readonly look = input.required<'yes' | 'wait' | 'no'>();
  protected readonly icons = { yes: 'check', wait: 'clock', no: 'warn' } as const;
}
