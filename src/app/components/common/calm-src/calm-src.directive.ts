import { Directive, input, linkedSignal } from '@angular/core';
import { isThrown } from '../../../utils/thrown';

/** `<img [calmSrc]="address" />`: a picture in a list. It isn't loaded while the list flies past, and stays once it is. */
@Directive({ selector: '[calmSrc]', host: { '[attr.src]': 'isAsked() ? calmSrc() : null' } })
export class CalmSrcDirective {
  readonly calmSrc = input.required<string>();
  protected readonly isAsked = linkedSignal<boolean, boolean>({
    source: isThrown,
    computation: (thrown, before) => before?.value || !thrown,
  });
}
