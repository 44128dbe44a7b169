import type { Database } from '../db/database.ts';
import { sceneAddress } from '../files/addresses.ts';
import { type Talk, talks } from './chats/talks.ts';

const minute = 60;

/** Conversations of the accounts to sign in with; some are unread, some silent. */
export function seedChats(db: Database, now: number): void {
  for (const talk of talks) seedTalk(db, now, talk);
}

function seedTalk(db: Database, now: number, talk: Talk): void {
  const { group = '', institution, silentFor = [], unread = {} } = talk;
  const chat_type = group ? '2' : institution ? '3' : '1';
  const image = group ? sceneAddress(talk.scene ?? 'sunrise', 40 + group.length, 'square') : '';
  const chat_id = db.insert('chats', { chat_type, name: group, image, institution_id: institution ?? null });
  const members = new Set([...(talk.alsoIn ?? []), ...talk.lines.map(([uid]) => uid)]);
  for (const uid of members) {
    db.insert('chat_members', { chat_id, uid, silent: silentFor.includes(uid) ? 1 : 0, unread: unread[uid] ?? 0 });
  }
  const msg_type = { '1': '1', '2': '2', '3': '5' }[chat_type];
  for (const [uid, minutesAgo, content, picture] of talk.lines) {
    const sent_at = now - minutesAgo * minute;
    db.insert('chat_messages', { chat_id, uid, msg_type, content, image: picture ?? '', sent_at });
  }
}
