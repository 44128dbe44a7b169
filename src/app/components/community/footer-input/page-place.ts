const keyboardMoves = 100;

/** The keyboard pushes the page away when it opens; this brings the reader back to where he was. */
export class PagePlace {
  private scrollHeight?: number;

  constructor(private readonly element: HTMLElement) {}

  settle(): void {
    setTimeout(() => void this.compare(), keyboardMoves);
  }

  /** While the bar is folded the reader scrolls as he likes. */
  forget(): void {
    this.scrollHeight = undefined;
  }

  private async compare(): Promise<void> {
    const scroller = await this.element.closest('.ion-page')?.querySelector('ion-content')?.getScrollElement();
    if (!scroller) return;
    if (this.scrollHeight === undefined || scroller.scrollTop > this.scrollHeight) {
      this.scrollHeight = scroller.scrollTop;
    } else {
      scroller.scrollTop = this.scrollHeight;
    }
  }
}
