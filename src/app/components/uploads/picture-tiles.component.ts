import { booleanAttribute, Component, type ElementRef, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import { PictureFieldDirective } from './picture-field.directive';
import type { PictureList } from './picture-list';

/**
 * The tiles of a `PictureList`: progress, another try, and a way to take each out. With `hasAdd` the last tile adds
 * pictures; a button elsewhere calls `open()`.
 *   <app-picture-tiles [list]="pictures" hasAdd />
 */
@Component({
  selector: 'app-picture-tiles',
  imports: [IconDirective, PictureFieldDirective, TranslatePipe],
  templateUrl: './picture-tiles.component.html',
  styles: `
    /* Many charts are white. */
    img {
      outline: 1px solid var(--vt-line);
      outline-offset: -1px;
      border-radius: inherit;
    }
    .add {
      align-content: center;
      gap: 4px;
      font-size: var(--vt-text-badge);
      line-height: var(--vt-lead-badge);
    }
  `,
  host: { '(click)': '$event.stopPropagation()' },
})
export class PictureTilesComponent {
  readonly list = input.required<PictureList>();
  readonly hasAdd = input(false, { transform: booleanAttribute });
  /** Words below the plus. */
  readonly addText = input('');
  /** Names the field that takes the files. */
  readonly fieldId = input<string | null>(null);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /** The system's chooser; it opens only inside a tap. */
  open(): void {
    if (this.list().mayChoose()) this.field().nativeElement.click();
  }

  protected take(field: HTMLInputElement): void {
    this.list().choose([...(field.files ?? [])]);
    // Or the same picture could not be chosen again.
    field.value = '';
  }
}
