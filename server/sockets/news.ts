import type { Namespace } from 'socket.io';
import type { FlashNewsItem } from '../../contract/news/flash.ts';
import { attempt } from '../attempt.ts';
import type { World } from '../call.ts';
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

type Asked = Record<string, unknown>;

const pageIn = ({ page, pageSize }: Asked): [page: number, pageSize: number] => [
  within(page, 10_000, 1),
  within(pageSize, 200, pageRows),
];

/** What can be asked on this socket. An area with further data adds its rows. */
const questions: Record<string, (world: Pick<World, 'db' | 'now'>, asked: Asked) => object[]> = {
  get_news_flash: ({ db, now }, asked) => flashes(db, now(), ...pageIn(asked)),
};

const joined = 'joined';

/** Each question is answered under its own name, and goes to whoever asked. News go to those who have joined. */
export function answerNews(news: Namespace, world: Omit<World, 'sockets' | 'uploads'>): void {
  news.on('connection', (socket) => {
    socket.on('join', () => void socket.join(joined));
    for (const [question, answer] of Object.entries(questions)) {
      socket.on(question, (asked: unknown) => {
        void attempt(world, question, () => socket.emit(question, answer(world, { ...(asked as object | null) })));
      });
    }
    socket.emit('connection');
  });
}

/** Stores a piece of news and tells it to everybody who has joined. */
export function publishFlash(news: Namespace, db: Database, flash: Omit<FlashRow, 'id'>): void {
  const id = db.insert('news_flashes', { ...flash });
  news.to(joined).emit('new_news_flash', recordOf({ id, ...flash }));
}
