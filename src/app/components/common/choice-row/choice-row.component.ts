import { booleanAttribute, Component, input } from '@angular/core';
import { IconDirective } from '../icon/icon.directive';

/**
 * A row of a `group` that is on or off. The page decides what a tap does, so one that asks first stays as it was:
 *
 * `<button choice="switch" [on]="isPinned()" (click)="togglePin()"><svg icon="pushpin"></svg>…</button>`
 *
 * `choice="radio"` inside of a `role="radiogroup"` with a label chooses one of several, `choice="checkbox"` some of them.
 * A second line stands in a `small` of the label.
 */
@Component({
  selector: 'button[choice]',
  imports: [IconDirective],
  template: `
    <ng-content select="svg, img, app-user-avatar" />
    <span class="grow"><ng-content /></span>
    @if (choice() === 'switch') {
      <i class="switch" [class.on]="on()"></i>
    } @else {
      <i class="tick" [class.on]="on()" [class.square]="choice() === 'checkbox'">
        <svg icon="check" class="i-12"></svg>
      </i>
    }
  `,
  styles: '.grow { padding: 8px 0; }',
  host: { type: 'button', class: 'cell', '[attr.role]': 'choice()', '[attr.aria-checked]': 'on()' },
})
export class ChoiceRowComponent {
  readonly choice = input.required<'switch' | 'radio' | 'checkbox'>();
  readonly on = input(false, { transform: booleanAttribute });
}
