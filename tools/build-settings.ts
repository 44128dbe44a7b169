import { captchaAppKey } from '../contract/common/captcha.ts';

/** "APP" runs inside the native shell, "H5" in a browser opened by somebody's address. */
export type AppMode = 'APP' | 'H5';

/**
 * Where a build looks for its servers. Without a setting everything comes from the origin that serves the client, as the
 * local server does.
 */
const settings = {
  APP_MODE: 'APP',
  API_HOST: '',
  FILES_HOST: '',
  SOCKET_HOST: '',
  /** Where a broker opens accounts. */
  BROKER_PAGE: '',
  /** Of the quote server that a test page talks to. The local server takes the last two as well. */
  QUOTE_URL: '',
  QUOTE_USER: '1118',
  QUOTE_PASSWORD: '',
  /** Public: names this client to the captcha service. */
  CAPTCHA_KEY: captchaAppKey,
};

export const appMode = (): AppMode => (process.env['APP_MODE'] === 'H5' ? 'H5' : 'APP');

/** The same settings as parameters of the Angular build. */
export const buildSettings = (mode: AppMode): string[] =>
  Object.entries({ ...settings, ...process.env, APP_MODE: mode })
    .filter(([name]) => name in settings)
    .flatMap(([name, value]) => ['--define', `BUILD_${name}=${JSON.stringify(value)}`]);
