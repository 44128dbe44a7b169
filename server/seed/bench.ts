import type { Database } from '../db/database.ts';
import { portraitAddress, sceneAddress } from '../files/addresses.ts';
import { plantLongChat } from './chats/bench.ts';
import { plantManyNotices } from './notices/bench.ts';
import { people } from './people.ts';
import { writtenCommunity } from './posts.ts';
import type { Ground } from './posts/ground.ts';
import type { WrittenPost } from './posts/parse.ts';
import { plant } from './posts/plant.ts';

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
  plantCrowd(db, now);
  plantLongChat(db, now);
  plantFlashes(db, now);
  plantManyNotices(db);
  const modelOf = mixedPosts();
  db.transaction(() => {
    for (let number = numbered; number >= 1; number--) {
      const id = plant(ground, numberedPost(modelOf(number), number));
      db.run('UPDATE posts SET top = ? WHERE id = ?', numbered + 1 - number, id);
    }
  });
}

/** The second post is his: the bench opens his home from it. */
const atHome = '凌晨两点的非农';

/** Posts of all kinds, mixed. The fourth has pictures: the bench opens one without scrolling for it. */
function mixedPosts(): (number: number) => WrittenPost {
  const models = writtenCommunity().filter(({ detail }) => !detail('pay') && !detail('bounty'));
  const pictured = models.findIndex(({ detail }) => detail('pics'));
  const second = models.find(({ nickname }) => nickname === atHome);
  return (number) =>
    (number === 2 && second) || (models.at((pictured + (number - 4) * 37) % models.length) as WrittenPost);
}

const numberedPost = (model: WrittenPost, number: number): WrittenPost => ({
  ...model,
  age: number * 60,
  title: model.title && `Post ${number}: ${model.title}`,
  content: model.title ? model.content : `Post ${number}: ${model.content}`,
  // At another time the market has gone another way.
  detail: (name) => (kept.has(name) ? model.detail(name)?.replace(/^(buy|sell),/, 'either,') : undefined),
});

const crowd = 2000;

/** A circle with more members than anybody scrolls through. */
function plantCrowd(db: Database, now: number): void {
  const owner = 1003;
  const about = {
    name: `${crowd} people`,
    cover: sceneAddress('hall', 900, 'square'),
    description: 'Members by number',
  };
  const group_id = db.insert('groups', { ...about, uid: owner, places: crowd * 2, added_at: now - crowd * 60 });
  const numbers = `WITH RECURSIVE numbers (number) AS (SELECT 1 UNION ALL SELECT number + 1 FROM numbers WHERE number < ?1)`;
  db.run(
    `${numbers} INSERT INTO users (uid, nickname, avatar, exp_level, registered_at)
     SELECT 100000 + number, 'Member ' || number, ?2 || number || '.png', 1 + number % 10, ?3 FROM numbers`,
    crowd,
    portraitAddress('woman', 0).replace(/0\.png$/, ''),
    now - crowd * 60,
  );
  db.run(
    `INSERT INTO group_members (group_id, uid, is_admin, joined_at)
     SELECT ?1, uid, IIF(uid = ?2, '1', '0'), ?3 - (uid - 100000) * 60 FROM users WHERE uid > 100000 OR uid IN (?2, 1001)`,
    group_id,
    owner,
    now,
  );
}

/** Numbered like the posts, and before all other news. */
function plantFlashes(db: Database, now: number): void {
  const models = db.all<Record<string, string>>(
    'SELECT importance, title, analysis FROM news_flashes WHERE release_id IS NULL',
  );
  db.run('UPDATE news_flashes SET published_at = published_at - ?', numbered * 60);
  for (let number = numbered; number >= 1; number--) {
    const { importance = '1', title = '', analysis = '' } = models[(number * 37) % models.length] ?? {};
    const published_at = now - number * 60;
    db.insert('news_flashes', { importance, title: `Post ${number}: ${title}`, analysis, published_at });
  }
}
