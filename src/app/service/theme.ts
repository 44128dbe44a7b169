import { askedByAddress } from '../utils/address-settings';
import { APP_MODE } from '../utils/constants';
import type { ThemeMode } from '../utils/records';
import { storage } from '../utils/storage';

/** The night theme is a class of the document body. */
export const showTheme = (mode: ThemeMode): void => {
  document.body.classList.toggle('dark', mode === 'night');
};

/** Nothing where the system doesn't tell. */
export const isSystemDark = (): boolean | undefined => window.matchMedia?.('(prefers-color-scheme: dark)').matches;

/** What the address asked for, else the user's choice, else what the system preferred last time, or now at the first start. */
export function chosenTheme(): ThemeMode {
  const { theme_mode, default: system } = storage.read('setting');
  return askedTheme() ?? theme_mode ?? system ?? (APP_MODE === 'APP' && isSystemDark() ? 'night' : 'day');
}

/** Before anything else is drawn. */
export const showStoredTheme = (): void => showTheme(chosenTheme());

/** The chosen theme, or what the system prefers while nothing is chosen. */
export function updateThemeMode(isDark: boolean | undefined): void {
  const theme_mode = askedTheme() ?? storage.read('setting').theme_mode;
  if (theme_mode) {
    showTheme(theme_mode);
  } else if (isDark !== undefined) {
    const system = isDark ? 'night' : 'day';
    storage.change('setting', { default: system });
    showTheme(system);
  }
}

function askedTheme(): ThemeMode | undefined {
  const asked = askedByAddress().theme_mode;
  return asked ? (asked === 'night' ? 'night' : 'day') : undefined;
}
