import { Directive, ElementRef, inject } from '@angular/core';
import { isOfComposition } from '../../utils/composing';

/** "１,０００.5 金币" is 1000. */
const wholeIn = (text: string): string =>
  /[1-9]\d*/.exec(text.normalize('NFKC').replace(/[\s,]/g, '').replace(/\..*/, ''))?.[0] ?? '';

/** A field for a whole amount, which keeps its figures and drops all else: `<input appWholeNumber [(ngModel)]="value" />`. */
@Directive({
  selector: 'input[appWholeNumber]',
  host: { inputmode: 'numeric', autocomplete: 'off' },
})
export class WholeNumberDirective {
  constructor() {
    const field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
    const clean = (event: Event) => {
      const whole = wholeIn(field.value);
      if (!isOfComposition(event) && whole !== field.value) field.value = whole;
    };
    // Before the form reads the field.
    for (const name of ['input', 'compositionend']) field.addEventListener(name, clean, { capture: true });
  }
}
