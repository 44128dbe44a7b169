import { Component, input } from '@angular/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';

/** A row of the profile: what it is, and its value between the tags. `<button row="昵称" (click)="…">唐小满</button>` */
@Component({
  selector: 'button[row]',
  imports: [IconDirective],
  template: `
    <span class="label">{{ row() }}</span>
    <span class="value"><ng-content /></span>
    <svg icon="next" class="i-16 go"></svg>
  `,
  styles: `
    :host {
      --from: 12px;
    }
    .label {
      flex: none;
      max-width: 50%;
    }
    .value {
      flex: 1;
      min-width: 0;
      display: flex;
      align-items: center;
      justify-content: flex-end;
      padding: 8px 0;
      text-align: right;
      overflow-wrap: anywhere;
    }
  `,
  host: { type: 'button', class: 'cell' },
})
export class ProfileRowComponent {
  readonly row = input.required<string>();
}
