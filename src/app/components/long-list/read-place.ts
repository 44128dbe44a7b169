/**
 * The first row that can be read on the screen, and where it is on its page: whoever reads it stays there while others come
 * or go above. Some browsers see to that by themselves, the web views of phones don't, so all are told not to.
 */
export class ReadPlace {
  private row?: { id: string; top: number } | undefined;

  constructor(private readonly scroller: HTMLElement) {}

  /** None while its reader sees the beginning of the list. */
  get id(): string | undefined {
    return this.row?.id;
  }

  /** So much of the row lies above the screen. */
  note(id: string | undefined, hidden: number): void {
    this.row = id === undefined ? undefined : { id, top: this.scroller.scrollTop - hidden };
  }

  /** Before the rows change. */
  hold(): void {
    if (this.row) this.scroller.style.overflowAnchor = 'none';
  }

  /** After that, with the same row. */
  keep(row: Element | undefined): void {
    const { row: read, scroller } = this;
    if (!read || !row) return;
    const top = row.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop;
    scroller.scrollTop += top - read.top;
    read.top = top;
  }

  letGo(): void {
    const { style } = this.scroller;
    if (style.overflowAnchor) requestAnimationFrame(() => (style.overflowAnchor = ''));
  }
}
