import { inject } from '@angular/core';
import { merge } from 'rxjs';
import { EventService } from '../service/event.service';
import { DevicePort } from '../service/platform/device.port';
import { judgeDeviceType } from '../service/platform/host-bridge';
import { showTheme, updateThemeMode } from '../service/theme';
import { APP_MODE } from '../utils/constants';
import { keepForNextStart, lastScreen } from '../utils/last-screen';
import { listening } from '../utils/listening';
import { storage } from '../utils/storage';
import type { StartStep } from './start-client';

/** What the first screen needs. All else belongs to `later-steps.ts`: this file makes every start longer. */
export const firstSteps: readonly StartStep[] = [followTheme, helpIphones, forgetOpenChat, rememberUnread];

function followTheme(): void {
  if (APP_MODE === 'APP') updateThemeMode(inject(DevicePort).isDarkMode());
  else Object.assign(window, { setThemeMode });
}

/** The page around a browser build may switch the theme at any time. */
function setThemeMode(mode: string): void {
  storage.change('URL_PARAMS', { theme_mode: mode });
  if (mode === 'especial') document.body.classList.add('especial');
  else showTheme(mode === 'night' ? 'night' : 'day');
}

function helpIphones(): void {
  if (!judgeDeviceType().isIOS) return;
  document.body.classList.add('thin');
  document.addEventListener('focusout', () => window.scrollTo(0, 0));
  // They enlarge the page for every field that is tapped, unless this forbids it. People can enlarge it all the same.
  const viewport = document.querySelector<HTMLMetaElement>('meta[name="viewport"]');
  if (viewport) viewport.content += ', maximum-scale=1';
}

function forgetOpenChat(): void {
  storage.write('nowChatting', 'null');
  storage.write('nowChatPage', 'false');
}

/** What was unread the last time stands there until the server has counted. */
function rememberUnread(): void {
  const events = inject(EventService);
  const { notices, chats } = lastScreen().unread ?? { notices: 0, chats: 0 };
  events.setUnreadMsg(notices);
  events.setUnreadChatMsg(chats);
  const keep = () => keepForNextStart({ unread: { notices: events.unreadMsg, chats: events.unreadChatMsg } });
  listening()(merge(events.getUnreadMsg(), events.getUnreadChatMsg()), keep);
}
