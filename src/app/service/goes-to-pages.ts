import { inject } from '@angular/core';
import { CommonService } from './common.service';

interface Dialog extends HTMLElement {
  dismiss: () => Promise<boolean>;
}

/** The last ones lie in front. */
const openDialogs = () => [...document.querySelectorAll<Dialog>('ion-modal, ion-popover, ion-alert')].reverse();

/** Opens a page from above all others, or from outside: dialogs go first, or they would hide it. */
export function goesToPages(): CommonService['gotoDetail'] {
  const common = inject(CommonService);
  return (...page) => {
    const dialogs = openDialogs();
    if (!dialogs.length) common.gotoDetail(...page);
    else void Promise.all(dialogs.map((dialog) => dialog.dismiss())).then(() => common.gotoDetail(...page));
  };
}
