import { Component, input, output } from '@angular/core';
import { IconDirective } from '../icon/icon.directive';

export interface MenuChoice<Value> {
  value: Value;
  label: string;
  /** Below it, smaller. */
  note?: string;
}

/**
 * What a small menu consists of that a tap answers: one row each, the present one ticked.
 *   <app-choice-menu [choices]="choices()" [current]="present()" (chosen)="common.closePopover($event)" />
 */
@Component({
  selector: 'app-choice-menu',
  imports: [IconDirective],
  template: `
    <div role="radiogroup" [attr.aria-label]="label()">
      @for (choice of choices(); track choice.label) {
        @let isOn = choice.value === current();
        <button
          type="button"
          class="cell"
          role="radio"
          [class.two]="choice.note"
          [attr.aria-checked]="isOn"
          (click)="chosen.emit(choice.value)"
        >
          <span class="grow">
            <b class="cut num">{{ choice.label }}</b>
            @if (choice.note) {
              <small class="cut">{{ choice.note }}</small>
            }
          </span>
          <i class="tick" [class.on]="isOn"><svg icon="check" class="i-12"></svg></i>
        </button>
      }
    </div>
  `,
  styles: '.cell { --from: 12px; }',
})
export class ChoiceMenuComponent<Value> {
  readonly choices = input.required<readonly MenuChoice<Value>[]>();
  readonly current = input<Value>();
  /** What is chosen, for who hears the menu. */
  readonly label = input<string>();
  readonly chosen = output<Value>();
}
