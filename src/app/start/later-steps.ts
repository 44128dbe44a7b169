import { inject, Injector } from '@angular/core';
import { JpushService } from '../service/jpush.service';
import { MainSocket } from '../service/main-socket';
import { DevicePort } from '../service/platform/device.port';
import { keepFirstPage } from '../service/platform/first-page-back';
import { whenUnwanted } from '../service/posts/follow-posts';
import { APP_MODE } from '../utils/constants';
import { forgetPosts } from '../utils/last-screen';
import { letOneSpeak } from '../utils/one-voice';
import { storage } from '../utils/storage';
import { pauseMedia, renewUserOnHisTab } from './addresses';
import { anchorScrolling } from './anchoring';
import { reactBeside } from './beside';
import { letMouseDrag } from './drag';
import { countPosts, keepFiguresFresh } from './figures';
import { tellOfLostCode } from './lost-code';
import { followOtherTabs } from './other-tabs';
import { keepPlaces } from './page-places';
import { followPurse } from './purse';
import { followSession } from './session';
import type { StartStep } from './start-client';

/**
 * What the client does once its first screen is there, in this order and each in a task of its own. An area that wants
 * something of the start adds a step here; its code loads with this file.
 */
export const laterSteps: readonly StartStep[] = [
  tellOfLostCode,
  connect,
  followSession,
  followOtherTabs,
  keepFiguresFresh,
  followPurse,
  countPosts,
  forgetUnwantedPosts,
  pauseMedia,
  letOneSpeak,
  keepFirstPage,
  reactBeside,
  letMouseDrag,
  keepPlaces,
  anchorScrolling,
  forgetFoldingHeaders,
  renewUserOnHisTab,
  sendWaitingMessages,
  fetchDailyPages,
  ...(APP_MODE === 'APP' ? [rememberDevice, startPush] : []),
];

function connect(): void {
  inject(MainSocket).connectVtSoceket();
}

/** The next start begins without them. */
function forgetUnwantedPosts(): void {
  whenUnwanted(forgetPosts);
}

/**
 * Whenever anything changes on a page, a rule of the toolkit looks through all of it for a header that folds. Ours have
 * none, and on a long page that takes longer than the change.
 */
function forgetFoldingHeaders(): void {
  const opened = 'ionNavDidChange';
  const forget = () => {
    const styles = [...document.querySelectorAll('style')];
    const sheet = styles.find(({ textContent }) => textContent.startsWith('ion-header{'))?.sheet;
    if (!sheet) return;
    document.removeEventListener(opened, forget);
    const place = [...sheet.cssRules].findIndex(({ cssText }) => cssText.includes(':has('));
    if (place >= 0) sheet.deleteRule(place);
  };
  document.addEventListener(opened, forget);
  forget();
}

/**
 * People search, write and sign in from the first page on. The code for it comes when the phone has done its first work.
 */
function fetchDailyPages(): void {
  const fetch = async () => {
    await import('../main/search/pages');
    if (storage.read('token')) await import('../main/writing/short-post/submit-weitie-v2.page');
    else await Promise.all([import('../modal/base-modal/base-modal.page'), import('../main/account/login/login.page')]);
  };
  setTimeout(() => void fetch().catch(() => undefined), 3500);
}

/** Chat messages that were written without a line leave with the first one, whatever page is open. */
function sendWaitingMessages(): void {
  if (!storage.read('waiting_messages').length) return;
  const injector = inject(Injector);
  void import('../service/chat/threads').then(({ ChatThreads }) => injector.get(ChatThreads)).catch(() => undefined);
}

function rememberDevice(): void {
  void inject(DevicePort)
    .info()
    .then((info) => info.uuid && storage.write('device_info', info));
}

function startPush(): void {
  inject(JpushService).init();
}
