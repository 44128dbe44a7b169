import { Capacitor } from '@capacitor/core';
import { closeFrontDialog } from '../unsaved-work';

const dialogs = ['ionModalWillPresent', 'ionPopoverWillPresent', 'ionAlertWillPresent', 'layerWillPresent'];

interface Entry {
  /** The router's number of the entry: 0 is the page on which the client was opened. */
  ɵrouterPageId?: number;
  isDoubled?: boolean;
}

const entry = () => (history.state ?? {}) as Entry;
const isFirstPage = () => entry().ɵrouterPageId === 0 && !entry().isDoubled;

/**
 * The browser's "back" closes a dialog before its page. Below the first page lies nothing of the client: there it would
 * leave the client, with all that was typed. So a dialog doubles the entry of that page in the history.
 */
export function keepFirstPage(): void {
  if (Capacitor.isNativePlatform()) return;
  let isDoubled = !!entry().isDoubled;
  for (const dialog of dialogs) {
    document.addEventListener(dialog, () => {
      if (!isFirstPage()) return;
      history.pushState({ ...entry(), isDoubled: true }, '');
      isDoubled = true;
    });
  }
  addEventListener('popstate', () => {
    if (!isDoubled || !isFirstPage()) return;
    isDoubled = false;
    closeFrontDialog();
  });
}
