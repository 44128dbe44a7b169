import { Injectable, signal } from '@angular/core';

/** How much of the page the phone's keyboard covers, in points. It is 0 where the page itself gets smaller. */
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
    let heightBefore = innerHeight;
    await Keyboard.addListener('keyboardWillShow', () => (heightBefore = Math.max(heightBefore, innerHeight)));
    await Keyboard.addListener('keyboardDidShow', ({ keyboardHeight }) =>
      this.cover(keyboardHeight - (heightBefore - innerHeight)),
    );
    await Keyboard.addListener('keyboardWillHide', () => this.cover(0));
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
