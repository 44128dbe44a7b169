/*
 * Holds the text field and the picture tiles, and lets the tools reach them. It enters itself as
 * the `paper` of the shared EditorTools, which then calls it to move the caret, hide the keyboard
 * or choose pictures.
 */
import { Component, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { QuoteComponent } from '../../../components/community/quote/quote.component';
import { TypedFieldComponent } from '../../../components/editor/typed-field.component';
import { PictureTilesComponent } from '../../../components/uploads/picture-tiles.component';
import { EditorTools } from './editor-tools';
import { ShortPost } from './short-post';

/** The words of a short post, its pictures and what it quotes. */
@Component({
  selector: 'app-short-post-paper',
  imports: [IconDirective, PictureTilesComponent, QuoteComponent, TranslatePipe, TypedFieldComponent],
  templateUrl: './short-post-paper.component.html',
  styleUrl: './short-post-paper.component.css',
  host: { id: 'content_item_0', class: 'paper' },
})
export class ShortPostPaperComponent {
  protected readonly post = inject(ShortPost);
  protected readonly tools = inject(EditorTools);
  /** How many lines the text field shows; without it, it grows. */
  readonly rows = input(0);
  readonly focused = output<void>();
  readonly left = output<void>();

  /**
   * Required, so reading it before the view exists throws: the methods below can be called only
   * once the paper is rendered.
   */
  private readonly field = viewChild.required(TypedFieldComponent);
  private readonly tiles = viewChild.required(PictureTilesComponent);

  constructor() {
    this.tools.paper = this;
  }

  protected begin(): void {
    // Also calls off a caret move that still waits. After a mention the tool is 5; if this sets it
    // to -1 within the 100 ms, the two differ and `goOn` isn't called.
    this.tools.clear();
    this.focused.emit();
  }

  focus(): void {
    this.field().focus();
  }

  goOn(): void {
    this.field().goOn();
  }

  blur(): void {
    this.field().blur();
  }

  choosePictures(): void {
    this.tiles().open();
  }
}
