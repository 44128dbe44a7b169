/*
 * Plants one group chat of 10,000 messages by copying the stored group messages in turn, so the
 * ordinary talks have to be seeded first. Texts get a number in front; pictures, stickers, voices
 * and removed lines keep their own columns.
 */
import { minute } from '../../base/durations.ts';
import type { Database } from '../../db/database.ts';
import { sceneAddress } from '../../files/addresses.ts';
import { befriend, openChat } from '../../wchat/members.ts';
import { friendships } from './friends.ts';

const numbered = 10_000;
const reader = 1001;

/** A group with more messages than anybody scrolls through, of every kind; the highest number is the newest one. */
export function plantLongChat(db: Database, now: number): void {
  const members = [reader, ...(friendships[reader] ?? [])];
  const founder = members[1] ?? reader;
  befriend(db, reader, founder, now);
  const about = { name: `${numbered} messages`, image: sceneAddress('hall', 901, 'square'), uid: founder };
  const chat_id = openChat(db, { chat_type: '2', ...about }, members);
  const models = db.all<Record<string, string | number | null>>(
    `SELECT msg_type, content, words, image, emoticons, media_src, media_long, gone FROM chat_messages
     WHERE msg_type = '2' ORDER BY id`,
  );
  const first = db.count('SELECT MAX(id) FROM chat_messages') + 1;
  db.transaction(() => {
    for (let number = 1; number <= numbered; number++) {
      const model = models[number % models.length] ?? {};
      const isText = !model['image'] && !model['emoticons'] && !model['media_src'] && !model['gone'];
      const content = isText ? `Message ${number}: ${String(model['content'])}` : '';
      // Message `number` gets the id `first + number - 1` as long as ids follow on, so this points
      // three messages back: 9 quotes 6.
      const quote_id = isText && number % 9 === 0 ? first + number - 4 : null;
      // With 27 members a step of 5 reaches everybody before anyone speaks again.
      const uid = members[(number * 5) % members.length] ?? reader;
      const sent_at = now - (numbered - number) * minute;
      const words = content.toLowerCase();
      // The model comes first so that the columns after it win.
      db.insert('chat_messages', { ...model, chat_id, uid, content, words, quote_id, sent_at });
    }
  });
}
