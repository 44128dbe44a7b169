import type { World } from '../base/call.ts';

/**
 * What somebody's contacts, requests and groups show is no longer true: all his phones ask anew, and so does the open
 * room of the conversation that it is about.
 */
export function tellContacts({ sockets }: Pick<World, 'sockets'>, users: readonly number[], chat?: number): void {
  const message = { action: 'wchat-contacts' as const, ...(chat && { chats_id: String(chat) }) };
  for (const uid of new Set(users)) sockets.send(uid, message);
}
