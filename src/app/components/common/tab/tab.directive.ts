import { Directive, input, output } from '@angular/core';

/** One label of a `role="tablist"`: `<a [tab]="index === selected()" (chosen)="select(index)">…</a>`. */
@Directive({
  selector: 'a[tab]',
  host: {
    role: 'tab',
    tabindex: '0',
    '[class.on]': 'tab()',
    '[attr.aria-selected]': 'tab()',
    '(click)': 'chosen.emit()',
    '(keydown.enter)': 'chosen.emit()',
  },
})
export class TabDirective {
  readonly tab = input.required<boolean>();
  readonly chosen = output<void>();
}
