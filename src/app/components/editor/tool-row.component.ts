/*
 * Draws a row of icon buttons from the list its parent passes in. A tap hands the click event to
 * the `use` of that tool, and the button whose number equals `active` is marked; the row itself
 * keeps no state.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import type { IconName } from '../common/icon/icons';

export interface Tool {
  icon: IconName;
  /**
   * A translation key, read out as the button's name. The row also tracks its buttons by it, so
   * two tools of one row need different labels.
   */
  label: string;
  use: (event: Event) => unknown;
  /** Those without one are never marked. */
  button?: number;
  id?: string;
}

/** The tools above the keyboard of an editor. */
@Component({
  selector: 'app-tool-row',
  imports: [IconDirective, TranslatePipe],
  template: `
    @for (tool of tools(); track tool.label) {
      <button
        type="button"
        class="tap"
        [attr.id]="tool.id"
        [class.on]="tool.button !== undefined && tool.button === active()"
        [attr.aria-label]="tool.label | translate"
        (click)="tool.use($event)"
      >
        <svg [icon]="tool.icon"></svg>
      </button>
    }
  `,
  styles: `
    :host {
      background: var(--vt-card);
    }
  `,
  host: { class: 'toolrow', role: 'toolbar' },
})
export class ToolRowComponent {
  readonly tools = input.required<readonly Tool[]>();
  /** The one that was used last. */
  readonly active = input<number>();
}
