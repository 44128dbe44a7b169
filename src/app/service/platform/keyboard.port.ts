import { Injectable, signal } from '@angular/core';

/**
 * How much of the page the phone's keyboard covers, in points. It is 0 where the page itself gets smaller. What must stay
 * above it, a bar or a panel, takes it as padding: `host: { '[style.padding-bottom.px]': 'keyboard.covered()' }`.
 */
@Injectable({ providedIn: 'root' })
export class KeyboardPort {
  readonly covered = signal(0);

  constructor() {
    void this.follow();
  }

  private async follow(): Promise<void> {
    const { Capacitor } = await import('@capacitor/core');
    if (Capacitor.isNativePlatform()) await this.followShell();
    else this.followWindow();
  }

  private async followShell(): Promise<void> {
    const { Keyboard } = await import('@capacitor/keyboard');
    let keyboard = 0;
    let page = { width: innerWidth, height: innerHeight };
    const measure = () => {
      // The page without a keyboard, unless the phone was turned.
      const height = page.width === innerWidth ? Math.max(page.height, innerHeight) : innerHeight;
      page = { width: innerWidth, height };
      this.cover(keyboard && keyboard - (height - innerHeight));
    };
    const show = (height: number) => {
      keyboard = height;
      measure();
    };
    await Keyboard.addListener('keyboardWillShow', measure);
    await Keyboard.addListener('keyboardDidShow', ({ keyboardHeight }) => show(keyboardHeight));
    await Keyboard.addListener('keyboardWillHide', () => show(0));
    // Some shells make the page smaller before they say so, others a moment after.
    addEventListener('resize', measure);
  }

  /** Browsers make only the visible part smaller; a page that is pinched larger has a smaller one too. */
  private followWindow(): void {
    const view = window.visualViewport;
    const measure = () => {
      if (view) this.cover(view.scale > 1 ? 0 : innerHeight - view.height - view.offsetTop);
    };
    view?.addEventListener('resize', measure);
    view?.addEventListener('scroll', measure);
    measure();
  }

  private cover(height: number): void {
    this.covered.set(Math.max(0, Math.round(height)));
  }
}
