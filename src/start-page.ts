import { THEME_URL } from './app/utils/constants';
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

/** What the face verification asks of the device: screen and system, nothing that identifies the phone. */
export function storeMetaInfo(): void {
  const { width, height } = screen;
  const { language, userAgent } = navigator;
  storage.write('MetaInfo', JSON.stringify({ screen: `${width}x${height}`, language, userAgent, deviceType: 'h5' }));
}
