/*
 * Turns the vote, trade and circles of an `Attached` into one flat list of chips, which the
 * template draws without knowing their kinds. A tap on a chip's name goes out as an output, since
 * the parent opens the dialogs, while the cross changes the `Attached` directly. Its signals then
 * recompute the list, and an effect after rendering scrolls when the list has grown.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import type { IconName } from '../common/icon/icons';
import type { Attached } from './attached';

interface Chip {
  icon: IconName;
  text: string;
  open: () => void;
  /** Not there where it has to stay. */
  cancel?: () => void;
}

/**
 * What hangs on a post, in one line: a tap opens its dialog again, the cross takes it off. It stands in a `.hang .line`.
 *   <app-attached-chips [attached]="attached" (groupTapped)="tools.openGroupModal()" … />
 */
@Component({
  selector: 'app-attached-chips',
  imports: [IconDirective, TranslatePipe],
  template: `
    @for (chip of chips(); track $index) {
      <span class="chip">
        <svg [icon]="chip.icon" class="i-16"></svg>
        <button type="button" class="cut name" (click)="chip.open()">{{ chip.text }}</button>
        @if (chip.cancel) {
          <button
            type="button"
            class="off"
            [attr.aria-label]="('common.button.remove' | translate) + ' ' + chip.text"
            (click)="chip.cancel()"
          >
            <svg icon="close" class="i-12"></svg>
          </button>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .chip {
      scroll-margin-inline: var(--vt-edge);
    }
    /* Above the chip's own surface, which would take the tap. */
    .name::after {
      content: '';
      position: absolute;
      z-index: 1;
      inset: -6px 0;
    }
    .off {
      z-index: 1;
    }
  `,
})
export class AttachedChipsComponent {
  readonly attached = input.required<Attached>();
  /**
   * The transform lets the bare attribute in a template count as true.
   */
  readonly isGroupFixed = input(false, { transform: booleanAttribute });
  readonly voteTapped = output<void>();
  readonly orderTapped = output<void>();
  readonly groupTapped = output<void>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Starts at 0, so chips that are there at the first rendering count as new, too.
    let before = 0;
    // A new one comes into sight.
    afterRenderEffect(() => {
      // Reading `chips()` here makes the effect run again when the list changes, and by then the
      // last element is already in the document.
      const count = this.chips().length;
      // Only growth scrolls: a vote whose text is replaced leaves the count, and the reader's
      // place in the line, as they were.
      if (count > before) element.lastElementChild?.scrollIntoView({ inline: 'end', block: 'nearest' });
      // Kept up to date on removal as well; after going from 3 to 2, the next addition to 3
      // scrolls again.
      before = count;
    });
  }

  protected readonly chips = computed<Chip[]>(() => {
    const attached = this.attached();
    const vote = attached.voteInfo().vote_title;
    const order = attached.orderData()?.title;
    const groups = attached.groupInfo().map(({ name }, index) => ({
      icon: 'people' as const,
      text: name,
      // Circles share one dialog for the whole choice, so the output doesn't say which one was
      // tapped.
      open: () => this.groupTapped.emit(),
      cancel: this.isGroupFixed() ? undefined : () => attached.cancelGroup(index),
    }));
    // The order on screen is vote, trade, circles. `index` above counts among the circles alone,
    // as `cancelGroup` expects, and is renewed with each change: when the first of three goes, the
    // second becomes 0.
    return [
      ...(vote
        ? [
            {
              icon: 'vote',
              text: vote,
              open: () => this.voteTapped.emit(),
              cancel: () => attached.cancelVote(),
            } as const,
          ]
        : []),
      ...(order
        ? [
            {
              icon: 'order',
              text: order,
              open: () => this.orderTapped.emit(),
              cancel: () => attached.cancelOrder(),
            } as const,
          ]
        : []),
      ...groups,
    ];
  });
}
