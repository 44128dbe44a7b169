import { inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';
import { dialogsInFront, leaveFrontDialog } from '../unsaved-work';

const dialogs = [
  'ionModalWillPresent',
  'ionPopoverWillPresent',
  'ionAlertWillPresent',
  'layerWillPresent',
  // The side menu.
  'ionWillOpen',
];

interface Entry {
  /** The router's number of the entry: 0 is the page on which the client was opened. */
  ɵrouterPageId?: number;
  isDoubled?: boolean;
}

const entry = () => (history.state ?? {}) as Entry;
const isFirstPage = () => entry().ɵrouterPageId === 0 && !entry().isDoubled;

/** The toolkit closes the dialog in front at 100. */
const beforeToolkit = 101;

/**
 * The browser's "back" closes a dialog before its page. Below the first page lies nothing of the client: there it would
 * leave the client, with all that was typed. So a dialog doubles the entry of that page in the history.
 */
export function keepFirstPage(): void {
  // The phone's own button, too, goes back one step of a dialog.
  inject(Platform).backButton.subscribeWithPriority(beforeToolkit, (next) => {
    if (!leaveFrontDialog()) next();
  });
  if (Capacitor.isNativePlatform()) return;
  let isDoubled = !!entry().isDoubled;
  const double = () => {
    if (!isFirstPage()) return;
    history.pushState({ ...entry(), isDoubled: true }, '');
    isDoubled = true;
  };
  for (const dialog of dialogs) document.addEventListener(dialog, double);
  addEventListener('popstate', () => {
    if (!isDoubled || !isFirstPage()) return;
    isDoubled = false;
    const isStacked = dialogsInFront() > 1;
    if (leaveFrontDialog() === 'step' || isStacked) double();
  });
}
