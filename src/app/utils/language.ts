import { askedByAddress } from './address-settings';
import type { Language } from './records';
import { storage } from './storage';

const languages: readonly string[] = ['zh_CN', 'zh_TW', 'en_US'] satisfies Language[];

export const isLanguage = (code: unknown): code is Language => languages.includes(code as string);

/** The language that the device remembers. */
export function storedLanguage(): Language {
  const chosen = askedByAddress().lang || storage.read('setting').lang;
  return isLanguage(chosen) ? chosen : 'zh_CN';
}
