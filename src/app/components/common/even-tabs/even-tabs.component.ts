import { Component, input, model } from '@angular/core';

/** A few tabs that share the width of a page: `<app-even-tabs [labels]="[…]" [(selected)]="tab" />`. */
@Component({
  selector: 'app-even-tabs',
  template: `
    <nav class="strip even" role="tablist">
      @for (label of labels(); track $index) {
        <a
          role="tab"
          tabindex="0"
          [class.on]="$index === selected()"
          [attr.aria-selected]="$index === selected()"
          (click)="selected.set($index)"
          (keydown.enter)="selected.set($index)"
          >{{ label }}</a
        >
      }
    </nav>
  `,
  styles: `
    :host {
      display: block;
      background: var(--vt-card);
    }
    a {
      cursor: pointer;
    }
  `,
})
export class EvenTabsComponent {
  readonly labels = input.required<readonly string[]>();
  readonly selected = model(0);
}
