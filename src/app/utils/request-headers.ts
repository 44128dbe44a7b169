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
export function requestHeaders(): Record<string, string> {
  const token = storage.read('token');
  return {
    'Accept-Language': storedLanguage().replace('_', '-'),
    'X-Install-Id': installId(),
    'X-Time-Zone': Intl.DateTimeFormat().resolvedOptions().timeZone,
    ...(token && { Authorization: `Bearer ${token}` }),
  };
}
