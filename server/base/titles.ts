import type { Database } from '../db/database.ts';
import { type Sign, titleAnimation, titlePicture } from '../files/animations/title.ts';
import type { World } from './call.ts';

interface Title {
  name: string;
  sign: Sign;
  colours: readonly [light: string, deep: string];
}

/** By their ids. */
const titles: Readonly<Record<number, Title>> = {
  1: { name: '初露锋芒', sign: 'star', colours: ['#74a5ff', '#1b61e6'] },
  2: { name: '笔耕不辍', sign: 'pen', colours: ['#b9a2f2', '#5a4b96'] },
  3: { name: '稳如磐石', sign: 'shield', colours: ['#8fc1e6', '#1d5b8c'] },
  4: { name: '趋势猎手', sign: 'candles', colours: ['#f2b98f', '#a5521c'] },
  5: { name: '周赛冠军', sign: 'cup', colours: ['#ff9a8f', '#c23b3b'] },
  6: { name: '解惑达人', sign: 'bulb', colours: ['#86d9b5', '#0b7a4e'] },
};
export const titleIds = Object.keys(titles).map(Number);

const recordOf = (id: number) => ({
  id: String(id),
  name: titles[id]?.name ?? '',
  image: `/vantorelle/titles/${id}.svg`,
  animation: `/vantorelle/titles/${id}.json`,
});

/** The picture or the animation of a title that an address names. */
export function titleFileAt(path: string): string | undefined {
  const [, id, kind] = /^\/vantorelle\/titles\/(\d+)\.(svg|json)$/.exec(path) ?? [];
  const title = titles[Number(id)];
  if (!title) return undefined;
  return kind === 'svg'
    ? titlePicture(title.sign, title.colours)
    : JSON.stringify(titleAnimation(title.sign, title.colours));
}

/** What stands beside a user's name in every record: the title that he chose to show, or none. */
export function shownTitles(db: Database, uid: number): { id: string; name: string; image: string }[] {
  return db
    .all<{ title_id: number }>('SELECT title_id FROM user_titles WHERE uid = ? AND shown = 1', uid)
    .map(({ title_id }) => recordOf(title_id))
    .map(({ id, name, image }) => ({ id, name, image }));
}

/** False when the user doesn't hold it. */
export function showTitle(db: Database, uid: number, id: number): boolean {
  return db.transaction(() => {
    if (!db.count('SELECT COUNT(*) FROM user_titles WHERE uid = ? AND title_id = ?', uid, id)) return false;
    db.run('UPDATE user_titles SET shown = (title_id = ?) WHERE uid = ?', id, uid);
    return true;
  });
}

/** Gives a user a title and plays its animation on his screen. */
export function awardTitle(world: World, uid: number, id: number): void {
  if (!titles[id]) throw new Error(`There is no title ${id}.`);
  world.db.run('INSERT OR IGNORE INTO user_titles VALUES (?, ?, 0, ?)', uid, id, world.now());
  world.sockets.send(uid, {
    action: 'user_title_tips',
    action_type: 'open_lottie',
    extras: { title: recordOf(id) },
  });
}
