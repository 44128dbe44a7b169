import type { IncomingMessage } from 'node:http';
import type { Socket as Line } from 'node:net';
import type { Socket } from 'socket.io';
import type { World } from '../base/call.ts';
import { userOfInstall } from '../members/sign-in/login-accounts.ts';
import { userOfToken } from '../members/sign-in/sessions.ts';

/** Lines on which somebody has shown who he is: browsers fetch pictures on those of the API. */
const users = new WeakMap<Line, number>();

export const userOn = (line: Line): number | undefined => users.get(line);
export const belongsTo = (line: Line, uid: number): void => void users.set(line, uid);

/**
 * In whose name something waits for its turn. A phone may call itself what it likes, so within a place in the network each
 * user has a line of his own, and all who haven't shown that they are one share another.
 */
const sender = (line: Line, phone: string): readonly string[] => [
  line.remoteAddress ?? '',
  String(users.get(line) ?? ''),
  phone,
];

export function senderOf({ db, now }: World, { headers, socket: line }: IncomingMessage): readonly string[] {
  const token = headers.authorization?.replace(/^Bearer /, '');
  const install = String(headers['x-install-id'] ?? '');
  const uid = token ? userOfToken(db, token, now()) : install ? userOfInstall(db, install) : undefined;
  if (uid !== undefined) belongsTo(line, uid);
  return sender(line, token ?? install);
}

/** The same for what is said on a socket. */
export const senderOn = ({ request, id }: Socket): readonly string[] => sender(request.socket, id);
