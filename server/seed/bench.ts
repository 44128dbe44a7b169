import type { Database } from '../db/database.ts';
import { people } from './people.ts';
import type { Ground } from './posts/ground.ts';
import type { WrittenPost } from './posts/parse.ts';
import { plant } from './posts/plant.ts';
import { writtenCommunity } from './posts.ts';

/** Some more than the bench scrolls through: it looks only now and then which post it has reached. */
const numbered = 1020;
/** What makes a card as heavy as a real one; no groups and prices, which would hide it. */
const kept = new Set(['type', 'pics', 'video', 'order']);

/** The numbered posts stand before all others, in the order of their numbers: the speed bench knows them by it. */
export function plantBench(db: Database, now: number): void {
  const ground: Ground = {
    db,
    now,
    uids: new Map(people.map(({ nickname, uid }) => [nickname, uid])),
    crowd: people.map(({ uid }) => uid),
    groups: new Map(),
    keys: new Map(),
  };
  const models = writtenCommunity().filter(({ detail }) => !detail('pay') && !detail('bounty'));
  db.transaction(() => {
    for (let number = numbered; number >= 1; number--) {
      const id = plant(ground, numberedPost(models[(number * 37) % models.length] as WrittenPost, number));
      db.run('UPDATE posts SET top = ? WHERE id = ?', numbered + 1 - number, id);
    }
  });
}

const numberedPost = (model: WrittenPost, number: number): WrittenPost => ({
  ...model,
  age: number * 60,
  title: model.title && `Post ${number}: ${model.title}`,
  content: model.title ? model.content : `Post ${number}: ${model.content}`,
  detail: (name) => (kept.has(name) ? model.detail(name) : undefined),
});
