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

const systemTheme = (): ThemeMode | undefined => themeOf(APP_MODE === 'APP' ? isSystemDark() : undefined);
const themeOf = (isDark: boolean | undefined) => (isDark === undefined ? undefined : isDark ? 'night' : 'day');

/** What the address asked for, else the user's choice, else what the system preferred at this start, or now at the first. */
export function chosenTheme(system = storage.read('setting').default ?? systemTheme()): ThemeMode {
  return askedTheme() ?? storage.read('setting').theme_mode ?? system ?? 'day';
}

/** Before anything else is drawn. The system may have turned dark since the last time. */
export const showFirstTheme = (): void => showTheme(chosenTheme(systemTheme()));

export const showStoredTheme = (): void => showTheme(chosenTheme());

/** The chosen theme, or what the system prefers while nothing is chosen. */
export function updateThemeMode(isDark: boolean | undefined): void {
  const theme_mode = askedTheme() ?? storage.read('setting').theme_mode;
  if (theme_mode) {
    showTheme(theme_mode);
    return;
  }
  const system = themeOf(isDark);
  if (system) {
    storage.change('setting', { default: system });
    showTheme(system);
  }
}

function askedTheme(): ThemeMode | undefined {
  const asked = askedByAddress().theme_mode;
  return asked ? (asked === 'night' ? 'night' : 'day') : undefined;
}
