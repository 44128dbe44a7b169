import { DestroyRef, effect, ElementRef, inject, signal, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { CommonService, type GotoBackConfig } from './common.service';

/**
 * Closes the page it was made in, and no other. Pages stay alive under others, and while an answer was on its way, or a toast
 * was read, somebody may have gone on: then the page goes when he comes back to it.
 *   private readonly leaving = new Leaving();
 *   this.sending.run(request, () => this.leaving.goBack());
 */
export class Leaving {
  private readonly common = inject(CommonService);
  private readonly outlet = inject(IonRouterOutlet);
  private readonly router = inject(Router);
  private readonly page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly stands = signal(false);
  private readonly way = signal<(() => void) | undefined>(undefined);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    this.page.addEventListener('ionViewDidEnter', () => this.stands.set(true));
    this.page.addEventListener('ionViewWillLeave', () => this.stands.set(false));
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
    effect(() => {
      const way = this.way();
      if (!way || !this.isInFront()) return;
      this.way.set(undefined);
      untracked(way);
    });
  }

  goBack(config?: GotoBackConfig): void {
    this.leave(() => this.common.gotoBack(undefined, config));
  }

  /** By another way; `after` so many milliseconds, in which the reader sees why. */
  leave(way: () => void, after = 0): void {
    clearTimeout(this.timer);
    if (after) this.timer = setTimeout(() => this.way.set(way), after);
    else this.way.set(way);
  }

  /** Whoever is on his way elsewhere goes on; a busy phone tells a page late that another one has taken its place. */
  isInFront(): boolean {
    const isOnTop = this.outlet.getLastRouteView()?.element === this.page;
    return this.stands() && !this.router.currentNavigation() && isOnTop;
  }
}
