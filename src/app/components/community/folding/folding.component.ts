import { booleanAttribute, Component, computed, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { needsFolding } from '../community-item/words';

/** A short rest is shown, not kept behind a button. */
const longFrom = 12;
/** Full-width characters on a line. */
const inBubble = { longFrom: 8, line: 15 };

/**
 * What somebody has written, among what others have: of many lines the first eight show until the rest is asked for, and
 * six of them in a bubble.
 *   <app-folding [text]="comment()">{{ comment() }}</app-folding>
 */
@Component({
  selector: 'app-folding',
  imports: [TranslatePipe],
  template: `
    <div [class.folded]="isLong() && !isOpen()" [class.fewer]="isBubble()"><ng-content /></div>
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
    .folded.fewer {
      max-height: 6lh;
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
  readonly isBubble = input(false, { transform: booleanAttribute });
  protected readonly isLong = computed(() =>
    this.isBubble() ? needsFolding(this.text(), inBubble.longFrom, inBubble.line) : needsFolding(this.text(), longFrom),
  );
  protected readonly isOpen = linkedSignal({ source: this.text, computation: () => false });

  /** The words around it may be a button, too. */
  protected turn(event: Event): void {
    event.stopPropagation();
    this.isOpen.update((isOpen) => !isOpen);
  }
}
