import { booleanAttribute, Component, ElementRef, inject, input } from '@angular/core';

/** Words in a sentence that can be tapped: a real button would stand as a box among them. */
@Component({
  selector: 'app-inline-button',
  template: '<ng-content />',
  host: {
    '[attr.role]': "disabled() ? null : 'button'",
    '[attr.tabindex]': 'disabled() ? null : 0',
    '(keydown.enter)': 'element.click()',
  },
})
export class InlineButtonComponent {
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Where a tap would do nothing, they are words like others. */
  readonly disabled = input(false, { transform: booleanAttribute });
}
