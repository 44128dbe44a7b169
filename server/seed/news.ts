import type { Database } from '../db/database.ts';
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
  rowsOf(flashTable)
    .reverse()
    .forEach(([minutes, importance = '1', favours = '', weighs = '', title = '', ...values]) => {
      const [previous = '', forecast = '', current = ''] = values;
      db.insert('news_flashes', {
        type: current ? '118' : '1',
        importance,
        title,
        analysis: favours || weighs ? `${favours}|${weighs}|` : '',
        previous,
        forecast,
        current,
        published_at: now - Number(minutes) * minute,
      });
    });
  for (const [hours, title = ''] of rowsOf(strategyTable).reverse()) {
    db.insert('strategies', { title, added_at: now - Math.round(Number(hours) * hour) });
  }
}
