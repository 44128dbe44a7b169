/*
 * Shows a text of any length and, once it exceeds 300 characters, adds a button that folds and
 * unfolds it. Length decides whether the button exists; a separate writable signal holds the fold,
 * and the button flips it.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

const limtMoodLength = 300;

/** What somebody says about himself, folded when it is long. */
@Component({
  selector: 'app-mood',
  imports: [TranslatePipe],
  template: `
    <p [class.cut-3]="hideMood()">{{ mood() }}</p>
    @if (isLong()) {
      <button type="button" class="accent" [attr.aria-expanded]="!hideMood()" (click)="hideMood.set(!hideMood())">
        {{ (hideMood() ? 'ucenter.label.more' : 'ucenter.label.collapse') | translate }}
      </button>
    }
  `,
  styles: `
    p {
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
    button {
      position: relative;
    }
    /* 44 points to touch */
    button::after {
      content: '';
      position: absolute;
      inset: -10px;
    }
  `,
})
export class MoodComponent {
  readonly mood = input('');
  protected readonly isLong = computed(() => this.mood().length > limtMoodLength);
  /**
   * A tap can overwrite this value, yet a changed mood computes it afresh, so a new long text
   * starts folded even if the reader had unfolded the last one. Exactly 300 characters stay open.
   */
  protected readonly hideMood = linkedSignal(() => this.mood().length > limtMoodLength);
}
