import { hasHost } from './app/service/platform/host-bridge';
import { APP_MODE, THEME_URL } from './app/utils/constants';
import { storage } from './app/utils/storage';

/** Never from a cache, and never in the way of the first paint. */
export function addRemoteTheme(): void {
  const link = document.createElement('link');
  link.rel = 'stylesheet';
  link.media = 'print';
  link.onload = () => (link.media = 'all');
  link.href = `${THEME_URL}?v=${Math.random()}`;
  document.head.append(link);
}

const addressParams = () => new URLSearchParams(`${location.search.slice(1)}&${location.hash.split('?')[1] ?? ''}`);

/** A host application says who it is in the first address that it opens, and not in the later ones. */
export function knowHost(): void {
  const { mode = '' } = storage.read('URL_PARAMS');
  const isHosted = hasHost() && [mode, addressParams().get('mode')].includes('multiple');
  if (isHosted !== (mode === 'multiple')) storage.change('URL_PARAMS', { mode: isHosted ? 'multiple' : '' });
}

/** Whoever opens the browser build may choose its language and theme: "/?lang=en_US&theme_mode=night". */
export function takeAddressParams(): void {
  if (APP_MODE !== 'H5') return;
  const given = addressParams();
  const members = ['lang', 'theme', 'theme_mode'].filter((name) => given.has(name));
  if (members.length) {
    storage.change('URL_PARAMS', Object.fromEntries(members.map((name) => [name, given.get(name) ?? ''])));
  }
}

/** What the face verification asks of the device: screen and system, nothing that identifies the phone. */
export function storeMetaInfo(): void {
  const { width, height } = screen;
  const { language, userAgent } = navigator;
  storage.write('MetaInfo', JSON.stringify({ screen: `${width}x${height}`, language, userAgent, deviceType: 'h5' }));
}
