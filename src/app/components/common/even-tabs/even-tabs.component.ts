/*
 * Draws one tab for each label and keeps the index of the chosen one in a model that the host can
 * bind both ways. A tap or the host changes that index; once the page is rendered, an effect hands
 * the strip and the index to showLabel.
 */
import { afterRenderEffect, Component, type ElementRef, input, model, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { showLabel } from '../../../utils/show-label';
import { TabDirective } from '../tab/tab.directive';

/**
 * A few tabs that share the width of a page: `<app-even-tabs [labels]="[…]" [(selected)]="tab" />`. `[marked]` says of
 * each whether it has something new.
 */
@Component({
  selector: 'app-even-tabs',
  imports: [TabDirective, TranslatePipe],
  template: `
    <nav #strip class="strip even" role="tablist">
      @for (label of labels(); track $index) {
        <a [tab]="$index === selected()" (chosen)="selected.set($index)"
          >{{ label }}
          @if (marked()[$index]) {
            <i class="dot" role="img" [attr.aria-label]="'home.label.unseen' | translate"></i>
          }
        </a>
      }
    </nav>
  `,
  styles: `
    :host {
      display: block;
      background: var(--vt-card);
    }
    /* As wide as each other, but never narrower than their words: then the row scrolls. */
    nav {
      overflow-x: auto;
      padding: 0 4px;
      scrollbar-width: none;
    }
    a {
      min-width: max-content;
      padding: 0 12px;
      cursor: pointer;
    }
  `,
})
export class EvenTabsComponent {
  readonly labels = input.required<readonly string[]>();
  readonly selected = model(0);
  /**
   * Matched to the labels by index. A shorter list is fine: labels without an entry get no dot.
   */
  readonly marked = input<readonly boolean[]>([]);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  constructor() {
    // The strip begins at its first label.
    let isBegun = false;
    // It runs after rendering because it needs the strip's element, and again whenever the index
    // changes.
    afterRenderEffect(() => {
      const index = this.selected();
      // A first run at 0 does nothing, one at 2 calls showLabel. Later runs call it for 0 as well,
      // or the way back to the first label would be left out.
      if (isBegun || index > 0) showLabel(this.strip().nativeElement, index);
      isBegun = true;
    });
  }
}
