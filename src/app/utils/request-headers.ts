import { storedLanguage } from './language';
import { storage } from './storage';

const randomId = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join('');

/** What this installation has proved to the server, such as a phone number, counts for no other. */
function installId(): string {
  if (!storage.read('install_id')) storage.write('install_id', randomId());
  return storage.read('install_id');
}

/** Who asks, and how the answer should read. */
export function readerHeaders(): Record<string, string> {
  const token = storage.read('token');
  return {
    'Accept-Language': storedLanguage().replace('_', '-'),
    'X-Install-Id': installId(),
    ...(token && { Authorization: `Bearer ${token}` }),
  };
}

/** Asked for once: a browser takes its time to tell. */
let timeZone = '';

/** Where the reader's day begins and ends, too. */
export function requestHeaders(): Record<string, string> {
  timeZone ||= Intl.DateTimeFormat().resolvedOptions().timeZone;
  return { ...readerHeaders(), 'X-Time-Zone': timeZone };
}
