import { Component, computed, effect, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonApp } from '@ionic/angular/ion-app';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TranslatePipe } from '@ngx-translate/core';
import { SideMenuComponent } from './components/common/side-menu/side-menu.component';
import { OverlaysComponent } from './components/overlays/overlays.component';
import { EventService } from './service/event.service';
import { startClient } from './start/start-client';
import { isTimeFor } from './utils/first-screen';
import { sideMenuOpenings, sideMenuSwipes, sideMenuWishes } from './utils/side-menu';
import { stored } from './utils/stored';

/**
 * Lives for the whole run, with the side menu beside all pages and the overlays above them. What else the client does
 * when it starts are the steps in `start/`.
 */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonMenu, IonRouterOutlet, OverlaysComponent, SideMenuComponent, TranslatePipe],
  templateUrl: './app.component.html',
})
export class AppComponent {
  private readonly events = inject(EventService);
  private readonly menu = viewChild<IonMenu>('menu');
  private readonly record = stored('userinfo');

  protected readonly userinfo = computed(() => this.record() ?? {});
  protected readonly totalmessage = toSignal(this.events.getUnreadMsg(), { requireSync: true });
  protected readonly isTimeFor = isTimeFor;
  protected readonly menuSwipes = sideMenuSwipes;
  /** The menu is drawn when it first opens. */
  protected readonly isMenuSeen = signal(false);
  /** True while the side menu moves. */
  protected readonly debounce = signal(true);

  constructor() {
    void startClient();
    effect(() => {
      if (sideMenuWishes()) void this.menu()?.open();
    });
  }

  protected menuDidOpen(): void {
    sideMenuOpenings.update((openings) => openings + 1);
    this.debounce.set(false);
  }
}
