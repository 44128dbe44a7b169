import { inject } from '@angular/core';
import { CommonService } from '../service/common.service';

/** Pages and dialogs are loaded when they are first opened. Each browser says in its own words that one didn't arrive. */
const isLostCode = (reason: unknown): boolean =>
  reason instanceof TypeError && /dynamically imported|module script/.test(reason.message);

/** The file that the client begins with: each version has another name for it. */
const beginning = /\bmain-[\w-]+\.js/;

/** Whether the server has another client by now. What this one hasn't loaded yet is gone then. */
async function isOutdated(): Promise<boolean> {
  const answer = await fetch('./', { cache: 'no-store' }).catch(() => undefined);
  const [present] = beginning.exec((await answer?.text()) ?? '') ?? [];
  return !!present && !document.querySelector(`script[src*="${present}"]`);
}

/** Says so when a tap leads nowhere because of that. Toasts are here already: the code of other dialogs may be missing, too. */
export function tellOfLostCode(): void {
  const common = inject(CommonService);
  const text = (key: string) => common.getLangByPath(key);
  addEventListener('unhandledrejection', ({ reason }) => {
    if (isLostCode(reason)) void tell();
  });

  async function tell(): Promise<void> {
    if (!(await isOutdated())) return common.openErrToast(text('community.text.net_error'));
    if (document.querySelector('.offer-toast')) return;
    const reload = () => location.reload();
    await common.openOffer(
      text('notification.text.versionNotice1'),
      text('common.tips.newVersion'),
      text('common.label.refresh'),
      reload,
    );
  }
}
