import { DOCUMENT } from '@angular/common';
import {
  createEnvironmentInjector,
  type EnvironmentProviders,
  EnvironmentInjector,
  inject,
  Injectable,
  makeEnvironmentProviders,
  provideEnvironmentInitializer,
} from '@angular/core';
import type { AlertController } from '@ionic/angular/alert-controller';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import type { LoadingController } from '@ionic/angular/loading-controller';
import type { ModalController } from '@ionic/angular/modal-controller';
import type { PopoverController } from '@ionic/angular/popover-controller';
import type { ToastController } from '@ionic/angular/toast-controller';
import { type IonicConfig, initialize } from '@ionic/core/components';
import { afterFirstScreen } from '../../utils/first-screen';

/**
 * The toolkit's own `provideIonicAngular` without its overlays: they are a fifth of its code and none of the first
 * screen. `ToolkitOverlays` brings each when it is first shown.
 */
export function provideToolkit(config: IonicConfig & { useSetInputAPI: boolean }): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideEnvironmentInitializer(() => {
      inject(DOCUMENT).documentElement.classList.add('ion-ce');
      initialize(config);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
}

/** The toolkit's own name. */
const letsFocusGo = 'ion-disable-focus-trap';

/** Of two dialogs that close at the same moment each leaves it to the other to show the pages to screen readers again. */
function showPages(): void {
  if (document.querySelector('ion-alert, ion-modal:not(.overlay-hidden), ion-popover')) return;
  document.querySelector('ion-app > ion-router-outlet[aria-hidden]')?.removeAttribute('aria-hidden');
}

@Injectable({ providedIn: 'root' })
export class ToolkitOverlays {
  private readonly injector = inject(EnvironmentInjector);
  private readonly loaded = new Map<string, Promise<unknown>>();

  constructor() {
    // While it fades it would take the focus back from the field of the page that it has opened.
    document.addEventListener('willDismiss', ({ target }) => (target as Element).classList.add(letsFocusGo));
    document.addEventListener('didDismiss', () => setTimeout(showPages));
    // Toasts tell of a lost line, over which they couldn't come any more.
    void afterFirstScreen()
      .then(() => this.toasts())
      .catch(() => undefined);
  }

  alerts(): Promise<AlertController> {
    return this.once('alerts', async () => (await import('./alerts')).AlertController);
  }

  toasts(): Promise<ToastController> {
    return this.once('toasts', async () => (await import('@ionic/angular/toast-controller')).ToastController);
  }

  loadings(): Promise<LoadingController> {
    return this.once('loadings', async () => (await import('@ionic/angular/loading-controller')).LoadingController);
  }

  modals(): Promise<ModalController> {
    return this.once('modals', async () => (await import('@ionic/angular/modal-controller')).ModalController);
  }

  popovers(): Promise<PopoverController> {
    return this.once('popovers', async () => (await import('./popovers')).PopoverController);
  }

  private once<Controller>(name: string, load: () => Promise<new () => Controller>): Promise<Controller> {
    const known = this.loaded.get(name) as Promise<Controller> | undefined;
    const controller =
      known ?? load().then((type) => createEnvironmentInjector([type], this.injector).get<Controller>(type));
    this.loaded.set(name, controller);
    // A chunk that didn't arrive is asked for again with the next dialog.
    controller.catch(() => this.loaded.delete(name));
    return controller;
  }
}
