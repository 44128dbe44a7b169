import type { NewsQuestions } from '../../contract/news/questions.ts';
import type { World } from '../base/call.ts';
import { languageNamed, languages } from '../base/names.ts';
import type { Language } from '../base/refusal.ts';
import type { SocketNamed } from '../base/sockets.ts';
import { calendarEvents } from '../news/calendar.ts';
import { type Flash, flashPage, flashRecord, untoldFigures } from '../news/flashes.ts';
import { patternPage } from '../news/patterns.ts';
import { releaseRecord, releasesOn } from '../news/releases.ts';
import { answering } from './answering.ts';
import { hearing } from './hearing.ts';

const pageRows = 30;

const within = (value: unknown, most: number, otherwise: number) => {
  const number = typeof value === 'object' ? 0 : Math.floor(Number(value));
  return number >= 1 && number <= most ? number : otherwise;
};

type Asked = Record<string, unknown>;

const pageIn = ({ page, pageSize }: Asked): [page: number, pageSize: number] => [
  within(page, 10_000, 1),
  within(pageSize, 200, pageRows),
];

const partOf = <Row>(rows: Row[], asked: Asked): Row[] => {
  const [page, pageSize] = pageIn(asked);
  return rows.slice((page - 1) * pageSize, page * pageSize);
};

interface Asker extends Pick<World, 'db' | 'now'> {
  language: Language;
}

/** What can be asked on this socket. An area with further data adds its rows. */
const questions: {
  [Name in keyof NewsQuestions]: (asker: Asker, asked: Asked) => NewsQuestions[Name]['row'][];
} = {
  get_news_flash: ({ db, now, language }, asked) => flashPage(db, now(), ...pageIn(asked), language),
  get_economic_calendar: ({ db, now, language }, asked) =>
    partOf(
      releasesOn(db, String(asked['PUBLISH_TIME'])).map((release) => releaseRecord(release, { now: now(), language })),
      asked,
    ),
  get_economic_event: ({ language }, asked) =>
    partOf(calendarEvents(String(asked['EVENT_TIME']), String(asked['TYPE']), language), asked),
  get_autochartist: ({ db, now, language }, asked) => patternPage({ db, now: now(), language }, ...pageIn(asked)),
};

/** Those who have joined, by the language in which they read. */
const joinedIn = (language: Language) => `joined ${language}`;
const patience = 1000;

/**
 * Each question is answered under its own name, and goes to whoever asked. News go to those who have joined. A phone says
 * its language when it joins, just after its first questions, so these wait for it; who never joins reads 简体.
 */
export function answerNews(news: SocketNamed<'news'>, world: Pick<World, 'db' | 'now' | 'log'>): void {
  news.on('connection', (socket) => {
    const [hear, answer] = [hearing(socket, world), answering(socket)];
    let language: Language = 'zh_CN';
    const known = new Promise<void>((resolve) => {
      setTimeout(resolve, patience).unref();
      hear('join', ({ lang }) => {
        void socket.leave(joinedIn(language));
        language = languageNamed(lang);
        void socket.join(joinedIn(language));
        resolve();
      });
    });
    for (const question of Object.keys(questions) as (keyof NewsQuestions)[])
      hear(question, async (asked) => {
        await known;
        await answer(() => socket.emit(question, questions[question]({ ...world, language }, asked) as never));
      });
    socket.emit('connection');
  });
}

/** Stores a piece of news and tells it to everybody who has joined; an important one also to all who watch a live room. */
export function publishFlash({ db, sockets }: Pick<World, 'db' | 'sockets'>, flash: Flash): void {
  const id = db.insert('news_flashes', { ...flash });
  const recordIn = (language: Language) => flashRecord(db, { id, ...flash }, language);
  for (const language of languages)
    sockets.of('news').to(joinedIn(language)).emit('new_news_flash', recordIn(language));
  if (flash.importance !== '3') return;
  sockets.tellAll((language) => {
    const { PUBLISHTIME: news_time, NEWS_TITLE: content } = recordIn(language);
    return { action: 'recommend_news_push', extras: { news_time, content } };
  });
}

/** The figures whose time has come. Those of a server's night go into the stream in silence. */
export function tellFigures({ db, now, sockets }: Pick<World, 'db' | 'sockets'> & { now: number }): void {
  for (const flash of untoldFigures({ db, now })) {
    if (flash.published_at > now - 120) publishFlash({ db, sockets }, flash);
    else db.insert('news_flashes', { ...flash });
  }
}
