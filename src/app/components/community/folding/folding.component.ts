import { Component, computed, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { needsFolding } from '../community-item/words';

/** A short rest is shown, not kept behind a button. */
const longFrom = 12;

/**
 * What somebody has written, among what others have: of many lines the first eight show until the rest is asked for.
 *   <app-folding [text]="comment()">{{ comment() }}</app-folding>
 */
@Component({
  selector: 'app-folding',
  imports: [TranslatePipe],
  template: `
    <div [class.folded]="isLong() && !isOpen()"><ng-content /></div>
    @if (isLong()) {
      <button type="button" class="fold" [attr.aria-expanded]="isOpen()" (click)="turn($event)">
        {{ (isOpen() ? 'community.text.fold' : 'community.text.unfold') | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .folded {
      max-height: 8lh;
      overflow: hidden;
    }
    .fold {
      position: relative;
    }
    /* 44 points to touch */
    .fold::after {
      content: '';
      position: absolute;
      inset: -10px;
    }
  `,
})
export class FoldingComponent {
  readonly text = input.required<string>();
  protected readonly isLong = computed(() => needsFolding(this.text(), longFrom));
  protected readonly isOpen = linkedSignal({ source: this.text, computation: () => false });

  /** The words around it may be a button, too. */
  protected turn(event: Event): void {
    event.stopPropagation();
    this.isOpen.update((isOpen) => !isOpen);
  }
}
