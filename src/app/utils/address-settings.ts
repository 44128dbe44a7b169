import { APP_MODE } from './constants';
import type { UrlParams } from './records';
import { storage } from './storage';

type Asked = Partial<Pick<UrlParams, 'lang' | 'theme_mode'>>;

/** In a browser and inside a host application the address sets language and theme, not only for the page it opened. */
const isSetByAddress = () => APP_MODE === 'H5' || storage.read('URL_PARAMS').mode === 'multiple';

/** What the address asked for; it goes before the device's own settings. */
export const askedByAddress = (): Asked => (isSetByAddress() ? storage.read('URL_PARAMS') : {});

/** A later choice of the user replaces what the address asked for. */
export function replaceAsked(choice: Asked): void {
  if (isSetByAddress()) storage.change('URL_PARAMS', choice);
}
