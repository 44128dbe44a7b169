import type { IncomingMessage } from 'node:http';

const folder = '/vantorelle/';
/** In JSON, and in the HTML and CSS that it may hold. */
const pathOfFile = /(?<=["'(])\/vantorelle\//g;

/** How this request has reached the server, perhaps through one that speaks https. */
export const originOf = ({ headers }: IncomingMessage): string =>
  `${headers['x-forwarded-proto'] === 'https' ? 'https' : 'http'}://${headers.host ?? ''}`;

/**
 * Pictures, films and sounds have the path alone as their address, by which the client that this server gives finds them.
 * One that comes from elsewhere, such as a phone app, needs the host before it.
 */
export function withHosts(text: string, request: IncomingMessage): string {
  const { host, origin } = request.headers;
  const isOurClient = origin === undefined || URL.parse(origin)?.host === host;
  return isOurClient ? text : text.replace(pathOfFile, originOf(request) + folder);
}

/** It sends them back as it got them. */
export const withoutHosts = (text: string, request: IncomingMessage): string =>
  text.replaceAll(originOf(request) + folder, folder);
