import { Directive, ElementRef, inject } from '@angular/core';

const growsByItself = () => CSS.supports('field-sizing', 'content');

/**
 * A text area as high as its text, between the `min-height` and the `max-height` of its style: `<textarea appGrowing>`.
 * Whoever writes into it by code calls `fit()`, because only typing tells.
 */
@Directive({
  selector: 'textarea[appGrowing]',
  exportAs: 'growing',
  host: { '[style.field-sizing]': '"content"', '(input)': 'fit()', '(focus)': 'fit()' },
})
export class GrowingDirective {
  private readonly field = inject<ElementRef<HTMLTextAreaElement>>(ElementRef).nativeElement;

  fit(): void {
    if (growsByItself()) return;
    const { style, offsetHeight, clientHeight } = this.field;
    style.height = 'auto';
    style.height = `${this.field.scrollHeight + offsetHeight - clientHeight}px`;
  }
}
