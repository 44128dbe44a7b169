import type { IncomingMessage } from 'node:http';
import type { Socket } from 'node:net';
import type { World } from '../base/call.ts';
import { userOfInstall } from '../members/sign-in/login-accounts.ts';
import { userOfToken } from '../members/sign-in/sessions.ts';

/** Lines on which somebody has shown who he is: browsers fetch pictures on those of the API. */
const users = new WeakMap<Socket, number>();

export const isOfUser = (line: Socket): boolean => users.has(line);
export const belongsTo = (line: Socket, uid: number): void => void users.set(line, uid);

/**
 * In whose name a request waits for its turn. A phone may call itself what it likes, so within a place in the network each
 * user has a line of his own, and all who haven't shown that they are one share another.
 */
export function senderOf({ db, now }: World, { headers, socket }: IncomingMessage): readonly string[] {
  const token = headers.authorization?.replace(/^Bearer /, '');
  const install = String(headers['x-install-id'] ?? '');
  const uid = token ? userOfToken(db, token, now()) : install ? userOfInstall(db, install) : undefined;
  if (uid !== undefined) belongsTo(socket, uid);
  return [socket.remoteAddress ?? '', String(users.get(socket) ?? ''), token ?? install];
}
