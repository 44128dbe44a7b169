import { storedLanguage } from './language';
import type { Language } from './records';
import { stored } from './stored';

const setting = stored('setting');

/** The language in force, for templates and `computed`: what they show follows when another one is chosen. */
export function shownLanguage(): Language {
  setting();
  return storedLanguage();
}
