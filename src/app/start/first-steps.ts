import { inject } from '@angular/core';
import { DevicePort } from '../service/platform/device.port';
import { judgeDeviceType } from '../service/platform/host-bridge';
import { showTheme, updateThemeMode } from '../service/theme';
import { APP_MODE } from '../utils/constants';
import { storage } from '../utils/storage';
import type { StartStep } from './start-client';

/** What the first screen needs. All else belongs to `later-steps.ts`: this file makes every start longer. */
export const firstSteps: readonly StartStep[] = [followTheme, helpIphones, forgetOpenChat];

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
}

function forgetOpenChat(): void {
  storage.write('nowChatting', 'null');
  storage.write('nowChatPage', 'false');
}
