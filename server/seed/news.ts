import type { Database } from '../db/database.ts';
import { type Flash, untoldFigures } from '../news/flashes.ts';
import { pictures } from './posts/parse.ts';
import { flashTable, newsTable, strategyTable } from './news/articles.ts';

const minute = 60;
const hour = 60 * minute;

const rowsOf = (table: string) =>
  table
    .trim()
    .split('\n')
    .map((row) => row.split('|').map((cell) => cell.trim()));

/** The oldest first, so that ids follow the time. */
export function seedNews(db: Database, now: number): void {
  rowsOf(newsTable)
    .reverse()
    .forEach(([hours, picture, title = '', text = ''], index) => {
      const published_at = now - Number(hours) * hour;
      const readings = 300 + Math.round(Number(hours) * 41) + ((index * 677) % 2400);
      const content = `<p>${text}</p>`;
      db.insert('news_articles', { title, content, images: JSON.stringify(pictures(picture)), readings, published_at });
    });
  const written = rowsOf(flashTable).map(([minutes, importance = '1', favours = '', weighs = '', title = '']) => ({
    type: '1',
    importance,
    title,
    analysis: favours || weighs ? `${favours}|${weighs}|` : '',
    release_id: null,
    published_at: now - Number(minutes) * minute,
  }));
  const flashes: Flash[] = [...written, ...untoldFigures({ db, now })];
  for (const flash of flashes.sort((one, other) => one.published_at - other.published_at)) {
    db.insert('news_flashes', { ...flash });
  }
  for (const [hours, title = ''] of rowsOf(strategyTable).reverse()) {
    db.insert('strategies', { title, added_at: now - Math.round(Number(hours) * hour) });
  }
}
