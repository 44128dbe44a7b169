import { Component, input } from '@angular/core';

/** One of the first places among those who gave coins. */
@Component({
  selector: 'app-rank-mark',
  template: '{{ place() }}',
  host: { '[class]': "'place-' + place()" },
  styles: `
    :host {
      display: block;
      width: 16px;
      height: 16px;
      border-radius: 50%;
      font-size: var(--vt-text-badge);
      font-weight: var(--vt-weight-strong);
      line-height: 16px;
      text-align: center;
    }
    :host(.place-1) {
      background: var(--vt-coin-fill);
      color: var(--vt-on-coin);
    }
    :host(.place-2) {
      background: var(--vt-coin-soft);
      box-shadow: inset 0 0 0 1px var(--vt-coin-fill);
      color: var(--vt-coin);
    }
    :host(.place-3) {
      background: var(--vt-coin-soft);
      color: var(--vt-coin);
    }
    :host(.place-4) {
      background: var(--vt-sunken);
      color: var(--vt-font-color-070);
    }
  `,
})
export class RankMarkComponent {
  readonly place = input.required<number>();
}
