/*
 * Draws a list of texts as radio rows, with a title bar if there is a title. The options, the
 * chosen text and the closing on a tap come from OneOfTexts, so this class adds little but the
 * template. Rows are tracked and compared by their text, which therefore has to be unique.
 */
import { Component, input } from '@angular/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { OneOfTexts } from '../../components/groups/manage/one-of-texts';
import { PickerRowComponent } from '../../components/picking/picker-row.component';

/** One of a few texts. Closes with `{ type, val }`. */
@Component({
  selector: 'app-group-select',
  imports: [PageBarComponent, PickerRowComponent],
  template: `
    @if (title()) {
      <app-page-bar isDialog [title]="title()" />
    }
    <div role="radiogroup" [attr.aria-label]="title()">
      @for (option of options(); track option) {
        <app-picker-row isSingle [isChosen]="option === chosen()" (chosen)="choose(option)">
          <span class="grow">{{ option }}</span>
        </app-picker-row>
      }
    </div>
  `,
  styles: `
    :host {
      background: var(--vt-card);
      padding-bottom: calc(16px + var(--ion-safe-area-bottom, 0px));
    }
    app-picker-row {
      --from: var(--vt-edge);
    }
  `,
})
export class GroupSelectPage extends OneOfTexts {
  /**
   * Left empty, the page bar is not drawn at all.
   */
  readonly title = input('');
}
