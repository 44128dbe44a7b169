import type { IncomingMessage } from 'node:http';
import { webChatPath } from '../institution/web-chat.ts';

/** Names under which a machine reaches itself, in a browser or in the phone app, whose pages have such origins too. */
const isOwnName = (name = '') => /^(localhost|.+\.localhost|127\.0\.0\.1|\[::1\])$/.test(name);

/** A name and perhaps a port: addresses are made of it. */
const isHost = (host: string) => /^(\w[\w.-]*|\[[\da-f:]+\])(:\d{1,5})?$/i.test(host);

/**
 * Whom the server answers. As long as it is this machine's own, that is nobody who comes from a web site: any page that
 * its user visits could act in his name otherwise, also under a foreign name that leads to this machine.
 */
export function isWelcome({ headers, url }: IncomingMessage, isPublic: boolean): boolean {
  const { host = '', origin } = headers;
  if (!isHost(host)) return false;
  if (isPublic) return true;
  // It stands in a frame without an origin, and answers to nobody without a key.
  const isWebChat = origin === 'null' && url?.startsWith(webChatPath);
  const isFromHere = origin === undefined || isWebChat || isOwnName(URL.parse(origin)?.hostname);
  return isFromHere && isOwnName(host.replace(/:\d+$/, ''));
}
