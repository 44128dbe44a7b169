import type { Database } from '../../db/database.ts';
import { titleAnimation, titlePicture } from '../../files/animations/title.ts';
import type { Call, World } from '../call.ts';
import { type Language, textIn } from '../refusal.ts';
import { titles } from './title-table.ts';

export const titleIds = Object.keys(titles).map(Number);
const mostShown = 3;

export const titleRecord = (id: number, language: Language) => ({
  id: String(id),
  name: textIn(language, titles[id]?.name ?? ['', '', '']),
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

/** What stands beside a user's name in every record: the titles that he chose to show, or none. */
export function shownTitles({ db, language }: Pick<Call, 'db' | 'language'>, uid: number) {
  return db
    .all<{ title_id: number }>('SELECT title_id FROM user_titles WHERE uid = ? AND shown > 0 ORDER BY shown', uid)
    .map(({ title_id }) => titleRecord(title_id, language))
    .map(({ id, name, image }) => ({ id, name, image }));
}

/** Shows these titles beside the name, in this order, and no others. False when there are too many, or one isn't held. */
export function showTitles(db: Database, uid: number, ids: readonly number[]): boolean {
  const held = (id: number) => db.count('SELECT COUNT(*) FROM user_titles WHERE uid = ? AND title_id = ?', uid, id);
  if (ids.length > mostShown || !ids.every(held)) return false;
  db.transaction(() => {
    db.run('UPDATE user_titles SET shown = 0 WHERE uid = ?', uid);
    ids.forEach((id, place) =>
      db.run('UPDATE user_titles SET shown = ? WHERE uid = ? AND title_id = ?', place + 1, uid, id),
    );
  });
  return true;
}

/** Gives a user a title and plays its animation on his screen. */
export function awardTitle(world: Pick<World, 'db' | 'now' | 'sockets'>, uid: number, id: number): void {
  if (!titles[id]) throw new Error(`There is no title ${id}.`);
  world.db.run('INSERT OR IGNORE INTO user_titles VALUES (?, ?, 0, ?)', uid, id, world.now());
  world.sockets.tell(uid, (language) => ({
    action: 'user_title_tips',
    action_type: 'open_lottie',
    extras: { title: titleRecord(id, language) },
  }));
}

/** The same for what somebody has done: who holds the title already gets no second animation. */
export function earnTitle(world: Pick<World, 'db' | 'now' | 'sockets'>, uid: number, id: number): void {
  if (!world.db.get('SELECT 1 FROM user_titles WHERE uid = ? AND title_id = ?', uid, id)) awardTitle(world, uid, id);
}
