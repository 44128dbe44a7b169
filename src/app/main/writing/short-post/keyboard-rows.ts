import { signal } from '@angular/core';

const line = 30;
/** What the bars and the faces take. */
const facesAndBars = 504;
/** Until a keyboard has come or gone. */
const settled = 300;

/**
 * How many lines the text field shows and how far the bar stands above the page's end, on phones whose keyboard covers
 * the page: both follow the part of it that stays visible.
 */
export class KeyboardRows {
  readonly textareaRows = signal(atRest());
  /** The height that the keyboard takes, in points. */
  readonly footerBarBottom = signal(0);

  constructor(private readonly coversPage: boolean) {}

  onFocus(): void {
    this.later(() => {
      const covered = pageHeight() - visibleHeight();
      this.footerBarBottom.set(covered);
      this.textareaRows.set((0.8 * (covered - 24)) / line);
      scrollTo(0, 0);
    });
  }

  onBlur(): void {
    this.later(() => {
      this.footerBarBottom.set(0);
      this.reset();
    });
  }

  /** They come into the keyboard's place, so this waits until it has gone. What it answers with calls it off. */
  makeRoomForFaces(): () => void {
    const timer = setTimeout(() => this.textareaRows.set((pageHeight() - facesAndBars) / line), settled);
    return () => clearTimeout(timer);
  }

  reset(): void {
    this.textareaRows.set(atRest());
  }

  private later(change: () => void): void {
    if (this.coversPage) setTimeout(change, settled);
  }
}

const pageHeight = () => document.documentElement.clientHeight;
const visibleHeight = () => window.visualViewport?.height ?? innerHeight;
const atRest = () => (0.6 * visibleHeight()) / line;
