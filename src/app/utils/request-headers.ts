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

/** Such as "+08:00". The name of the zone would take a browser a tenth of a second to find. */
function timeZone(): string {
  const minutes = -new Date().getTimezoneOffset();
  const twoDigits = (part: number) => String(Math.floor(part)).padStart(2, '0');
  const distance = Math.abs(minutes);
  return `${minutes < 0 ? '-' : '+'}${twoDigits(distance / 60)}:${twoDigits(distance % 60)}`;
}

/** Where the reader's day begins and ends, too. */
export const requestHeaders = (): Record<string, string> => ({ ...readerHeaders(), 'X-Time-Zone': timeZone() });
