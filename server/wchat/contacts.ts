import type { World } from '../call.ts';

/** What somebody's contacts, requests and groups show is no longer true: all his phones ask anew. */
export function tellContacts({ sockets }: Pick<World, 'sockets'>, ...users: readonly number[]): void {
  for (const uid of new Set(users)) sockets.send(uid, { action: 'wchat-contacts' });
}
