/*
 * Turns the written tables of news into rows: special topics, articles, flashes, strategies and
 * encyclopedia entries. Topics come first, because articles find their ids by the code in the map
 * that seedSpecialTopics returns. An article is stored, then given comments and likes, and its
 * counts are written last from what was really added. Ages in the tables are turned into moments
 * by taking them from now.
 */
import { day, hour, minute } from '../base/durations.ts';
import { columnIn, languages } from '../base/names.ts';
import { coverAddress, type SceneKind } from '../files/addresses.ts';
import { type Flash, untoldFigures } from '../news/flashes.ts';
import { strategies } from '../news/patterns.ts';
import { flashTable, newsArticles, specialTopics } from './news/articles.ts';
import { encyclopedia } from './news/encyclopedia.ts';
import { flashNames } from './news/flash-names.ts';
import type { Ground } from './posts/ground.ts';
import { some } from './posts/ground.ts';
import { articleMarkup } from './posts/markup.ts';
import { pictures, type WrittenPost, writtenPosts } from './posts/parse.ts';
import { plantComments } from './posts/plant.ts';

/**
 * One row for each line and one cell between bars, so a text can't contain a bar itself.
 */
const rowsOf = (table: string) =>
  table
    .trim()
    .split('\n')
    .map((row) => row.split('|').map((cell) => cell.trim()));
/**
 * An empty text gives nothing rather than an empty paragraph.
 */
const paragraph = (text: string) => (text ? `<p>${text}</p>` : '');

/** The oldest first everywhere, so that ids follow the time. */
export function seedNews(ground: Ground): void {
  const topics = seedSpecialTopics(ground);
  for (const article of writtenPosts(newsArticles).reverse()) seedArticle(ground, topics, article);
  seedFlashes(ground);
  const { db, now } = ground;
  for (const { image, age, adviceIn } of strategies().reverse()) {
    // Two pairs of column and text for each language, made into one object below, so a further
    // language needs its two columns in the table.
    const words = languages.flatMap((language) => {
      const { title, texts } = adviceIn(language);
      const text = texts.map(paragraph).join('');
      return [
        [columnIn(language, 'title'), title],
        [columnIn(language, 'paragraph'), text],
      ];
    });
    db.insert('strategies', { ...(Object.fromEntries(words) as Record<string, string>), image, added_at: now - age });
  }
  // The first three cells are fixed and each one after them becomes a paragraph. All entries share
  // one date, so they keep the written order.
  for (const [initial = '', category = '', title = '', ...texts] of rowsOf(encyclopedia)) {
    const content = texts.map(paragraph).join('');
    db.insert('encyclopedia', { initial, category, title, content, page_at: now - 200 * day });
  }
}

/** Their ids by the words that articles name them by. */
function seedSpecialTopics({ db, now }: Ground): Map<string, number> {
  const rows = rowsOf(specialTopics).reverse();
  return new Map(
    rows.map(([code = '', picture = '', title = '', summary = '', words = '', links = '', age]) => {
      const added_at = now - Number(age) * day;
      const [kind, seed] = picture.split(':');
      // Links are written as "name url" with commas between them. The filter is for an empty cell,
      // which would otherwise become a link without a name.
      const outlinks = links
        .split(',')
        .filter(Boolean)
        .map((link) => link.split(' '))
        .map(([name, url]) => ({ title: name, url }));
      const id = db.insert('special_topics', {
        title,
        image: coverAddress(kind as SceneKind, Number(seed)),
        summary,
        hot_words: JSON.stringify(words.split(',')),
        links: JSON.stringify(outlinks),
        readings: Math.round(210 + Number(age) * 62),
        added_at,
      });
      return [code, id];
    }),
  );
}

function seedArticle(ground: Ground, topics: Map<string, number>, article: WrittenPost): void {
  const { db, now } = ground;
  // What the parser calls a nickname is the column here.
  const { age, title, nickname: column_id, detail } = article;
  // A topic that isn't in the map leaves null, and any text under "closed" ends the replies.
  const id = db.insert('news_articles', {
    title,
    content: articleMarkup(article.content),
    images: JSON.stringify(pictures(detail('pics'))),
    column_id,
    specialtopic_id: topics.get(detail('topic') ?? '') ?? null,
    excellent: detail('excellent') ?? '0',
    canreply: detail('closed') ? '0' : '1',
    published_at: now - age,
  });
  const replies = plantComments(ground, { comment_type: 'news_article', target_id: id }, article);
  // More replies bring more likes: id 3 with 2 replies asks for 8 + 10 + 21 = 39. The row later
  // gets likers.length, so the count agrees with the likes stored even if fewer are found.
  const likers = some(ground, id * 31, 8 + replies * 5 + ((id * 7) % 23));
  for (const uid of likers)
    db.insert('likes', { like_type: 'news_article', target_id: id, uid, liked_at: now - Math.floor(age / 2) });
  // Five readings for each hour, and up to 479 by the id: id 3 after 24 hours has 90 + 120 + 111 =
  // 321.
  const readings = 90 + Math.round((age / hour) * 5) + ((id * 677) % 480);
  const shares = (id * 5) % 17;
  db.run(
    'UPDATE news_articles SET replies = ?, likes = ?, readings = ?, shares = ? WHERE id = ?',
    replies,
    likers.length,
    readings,
    shares,
    id,
  );
}

function seedFlashes({ db, now }: Ground): void {
  // The defaults stand in for cells missing at the end of a row; an empty cell stays empty. With
  // only one side of the analysis given, both bars are still written, so the sides keep their
  // places.
  const written = rowsOf(flashTable).map(
    ([minutes, importance = '1', favours = '', weighs = '', title = '', more = '']) => ({
      type: '1',
      importance,
      title,
      title_tw: flashNames.in('zh_TW', title),
      title_en: flashNames.in('en_US', title),
      content: paragraph(more),
      content_tw: paragraph(flashNames.in('zh_TW', more)),
      content_en: paragraph(flashNames.in('en_US', more)),
      analysis: favours || weighs ? `${favours}|${weighs}|` : '',
      release_id: null,
      published_at: now - Number(minutes) * minute,
    }),
  );
  // Written flashes and those from untoldFigures are sorted together before they are stored, since
  // both have to share one order of ids.
  const flashes: Flash[] = [...written, ...untoldFigures({ db, now })];
  for (const flash of flashes.sort((one, other) => one.published_at - other.published_at)) {
    db.insert('news_flashes', { ...flash });
  }
}
