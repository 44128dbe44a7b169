import type { Namespace } from 'socket.io';
import type { FlashNewsItem } from '../../contract/news/flash.ts';
import type { Database } from '../db/database.ts';

interface FlashRow {
  id: number;
  type: string;
  importance: string;
  title: string;
  analysis: string;
  previous: string;
  forecast: string;
  current: string;
  published_at: number;
}

const pageRows = 30;

/** The stream is written for readers in China: its times are theirs. */
const clock = new Intl.DateTimeFormat('sv-SE', { timeZone: 'Asia/Shanghai', dateStyle: 'short', timeStyle: 'medium' });

const recordOf = (row: FlashRow): FlashNewsItem => ({
  NEWSID: String(row.id),
  NEWSTYPE: row.type,
  IMPT_LEVEL: row.importance,
  PUBLISHTIME: clock.format(row.published_at * 1000),
  NEWS_TITLE: row.title,
  NEWS_ANAL: row.analysis,
  PREV_VAL: row.previous,
  FOCST_VAL: row.forecast,
  CURR_VAL: row.current,
});

/** The newest first. */
const flashes = (db: Database, now: number, page: number, pageSize: number): FlashNewsItem[] =>
  db
    .all<FlashRow>(
      'SELECT * FROM news_flashes WHERE published_at <= ? ORDER BY published_at DESC, id DESC LIMIT ? OFFSET ?',
      now,
      pageSize,
      (page - 1) * pageSize,
    )
    .map(recordOf);

const within = (value: unknown, most: number, otherwise: number) => {
  const number = typeof value === 'object' ? 0 : Math.floor(Number(value));
  return number >= 1 && number <= most ? number : otherwise;
};

/** Each question is answered under its own name, and goes to whoever asked. */
export function answerNews(news: Namespace, db: Database, now: () => number): void {
  news.on('connection', (socket) => {
    socket.emit('connection');
    socket.on('get_news_flash', (query: { page?: unknown; pageSize?: unknown } | null) => {
      const page = within(query?.page, 10_000, 1);
      socket.emit('get_news_flash', flashes(db, now(), page, within(query?.pageSize, 100, pageRows)));
    });
  });
}

/** Stores a piece of news and tells it to everybody who listens. */
export function publishFlash(news: Namespace, db: Database, flash: Omit<FlashRow, 'id'>): void {
  const id = db.insert('news_flashes', { ...flash });
  news.emit('new_news_flash', recordOf({ id, ...flash }));
}
