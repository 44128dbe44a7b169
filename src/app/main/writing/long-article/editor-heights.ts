import { signal } from '@angular/core';
import { APP_MODE } from '../../../utils/constants';

/** What the bars take. */
const bars = { onIPhones: 200, elsewhere: 262 };
const settled = 300;

/**
 * How high the text stands, and how far a bar below it is lifted. An iPhone's keyboard covers the page, and both follow
 * the part of it that stays visible; elsewhere the page itself gets smaller.
 */
export class EditorHeights {
  readonly editorHeight = signal(0);
  readonly commonBarHeight = signal(0);
  private readonly clientHeight = pageHeight();
  private readonly editorRestHeight: number;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly isIos: boolean) {
    this.editorRestHeight = this.clientHeight - (isIos ? bars.onIPhones : bars.elsewhere);
    this.editorHeight.set(this.editorRestHeight);
  }

  onFocus(): void {
    if (!this.isIos) return;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      const visible = window.visualViewport?.height ?? innerHeight;
      this.editorHeight.set(this.editorRestHeight - Math.round(this.clientHeight - visible));
      this.commonBarHeight.set(Math.round((APP_MODE === 'APP' ? pageHeight() : this.clientHeight) - visible - 1));
      scrollTo(0, 0);
    }, settled);
  }

  onBlur(): void {
    clearTimeout(this.timer);
    this.editorHeight.set(this.editorRestHeight);
    this.commonBarHeight.set(0);
  }
}

const pageHeight = () => document.documentElement.clientHeight;
