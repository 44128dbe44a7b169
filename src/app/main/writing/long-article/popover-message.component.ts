import { Component, input, ViewEncapsulation } from '@angular/core';

/** A few words about what was tapped. */
@Component({
  selector: 'app-popover-message',
  template: `{{ data() }}`,
  styles: `
    ion-popover.poperover_message {
      --width: 260px;
    }
    app-popover-message {
      display: block;
      padding: 12px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class PopoverMessageComponent {
  readonly data = input('');
}
