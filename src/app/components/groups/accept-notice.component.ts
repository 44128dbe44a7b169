import { booleanAttribute, Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CircleSwitches } from '../../service/groups/circle-switches';

/** Whether a member wants the notices of a circle: `<app-accept-notice [accept_notice]="…" [groupId]="circle.id" />`. */
@Component({
  selector: 'app-accept-notice',
  imports: [TranslatePipe],
  template: `
    <button type="button" role="switch" class="cell" [attr.aria-checked]="toggleChecked()" (click)="toggleChange()">
      <span>{{
        (toggleChecked() ? 'community.group.label.notices_on' : 'community.group.label.notices_off') | translate
      }}</span>
      <i class="switch" [class.on]="toggleChecked()"></i>
    </button>
  `,
  styles: `
    :host {
      display: block;
      background: var(--vt-card);
    }
    .cell {
      padding-inline: var(--vt-edge);
    }
    :host(.end) .cell {
      justify-content: flex-end;
    }
  `,
  host: { '[class.end]': 'proDetail()' },
})
export class AcceptNoticeComponent {
  private readonly switches = inject(CircleSwitches);

  /** "1" is on. A value that is neither "0" nor "1" leaves the switch as it is. */
  readonly accept_notice = input('');
  readonly groupId = input.required<string>();
  /** The switch stands at the right edge. */
  readonly proDetail = input(false, { transform: booleanAttribute });

  protected readonly toggleChecked = linkedSignal<string, boolean>({
    source: this.accept_notice,
    computation: (value, before) => (['0', '1'].includes(value) ? value === '1' : !!before?.value),
  });

  protected toggleChange(): void {
    this.toggleChecked.update((isOn) => !isOn);
    this.switches.acceptNotice(this.groupId(), this.toggleChecked());
  }
}
