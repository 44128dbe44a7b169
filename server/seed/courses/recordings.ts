/*
 * Fills the database with audio reports, recorded talks and classroom lessons, out of text tables
 * that the helpers of markup.ts cut into lines and cells. The three functions share no state;
 * `uidOf` turns the names in the tables into accounts. A running number picks a row's media and
 * made-up counts, so a row put in between changes them for those behind it.
 */
import { day, hour } from '../../base/durations.ts';
import { filmAddress } from '../../files/addresses.ts';
import { random } from '../../files/drawings/random.ts';
import { talkLength } from '../../files/video/talk.ts';
import type { Teaching } from '../live-courses.ts';
import { lessonTable } from './lessons.ts';
import { cells, chaptersOf, linesOf, paragraphs, picture } from './markup.ts';
import { replaySeries, replayTable, reportTable } from './reports.ts';

/** Each column has the written ones, and the mornings and evenings before them. */
export function seedReports({ db, now, uidOf }: Teaching): void {
  // A heading row sets the column and its teacher for the rows below it, so the table has to begin
  // with one.
  let [column_id, uid, place, columns] = [0, 0, 0, 0];
  for (const line of linesOf(reportTable)) {
    const [title = '', summary = '', scene = ''] = cells(line);
    // In a heading the second cell is the teacher, which is why `summary` goes to uidOf here.
    if (title.startsWith('= ')) {
      column_id = db.insert('broadcast_columns', { name: title.slice(2) });
      [uid, place, columns] = [uidOf(summary), 0, columns + 1];
      continue;
    }
    // The first column counts 10, 11, 12, the second 20, 21. An eleventh report in a column would
    // take the number, and so the sound, of the next column's first.
    const number = columns * 10 + place;
    const plays = Math.round(60 + random(number)() * 900);
    db.insert('broadcasts', {
      column_id,
      uid,
      title,
      content: paragraphs([summary]),
      image: picture(scene, 90 + number, 'square'),
      audio: `/vantorelle/upload/sounds/${number}.wav`,
      plays,
      likes: Math.round(plays / 14),
      added_at: now - place * day - columns * hour,
    });
    place++;
  }
}

const replays = 28;

export function seedReplays({ db, now, uidOf }: Teaching): void {
  const talks = chaptersOf(linesOf(replayTable));
  const series = chaptersOf(linesOf(replaySeries));
  // A space marks a guest, who is stored without a uid; the one exception is a member whose own
  // name has a space.
  const knows = (speaker: string) => !speaker.includes(' ') || speaker === 'Grace 周';
  for (let number = 0; number < replays; number++) {
    const talk = talks[number % talks.length] as (typeof talks)[0];
    const weekly = series[number % series.length] as (typeof series)[0];
    const [speaker = '', title = ''] = cells(talk.heading);
    const isWeekly = number >= talks.length;
    db.insert('replays', {
      uid: knows(speaker) ? uidOf(speaker) : null,
      speaker,
      title: isWeekly ? `第 ${60 - number} 期：${weekly.heading}` : title,
      content: paragraphs(cells((isWeekly ? weekly : talk).words.join(' | '))),
      film: filmAddress(700 + number),
      // At eight in the evening in China.
      held_at: (Math.floor(now / day) - (number + 1) * 6) * day + 12 * hour,
    });
  }
}

/** The roots have the ids that the client asks for. */
export function seedLessons({ db, now, uidOf }: Teaching): void {
  const writers = ['何知夏', '陆一鸣', '社区小助手'].map(uidOf);
  // Both are raised before use: roots get 2, 3, 4 and parts 21, 22 and so on, through all roots.
  // They share one table, so roots must stay below 21.
  let [root, part, number] = [1, 0, 0];
  for (const { heading, words } of chaptersOf(linesOf(lessonTable))) {
    if (heading.startsWith('= '))
      db.insert('lesson_categories', { id: ++root, name: heading.slice(2), parent_id: null });
    else if (heading.startsWith('- ')) {
      part = db.insert('lesson_categories', { id: 20 + ++part, name: heading.slice(2), parent_id: root }) - 20;
    } else {
      const isFilm = heading.startsWith('film ');
      // Both "film " and "text " are five characters long, so one cut fits either.
      const [title = '', scene = ''] = cells(heading.slice(5));
      db.insert('lessons', {
        category_id: 20 + part,
        uid: writers[number % writers.length] as number,
        title,
        cover: picture(scene, 800 + number),
        vertical_image: picture(scene, 800 + number, 'tall'),
        content_type: isFilm ? '1' : '2',
        ...(isFilm && { film: filmAddress(800 + number), duration: talkLength(words, 'lesson') }),
        content: paragraphs(words),
        views: Math.round(40 + random(number + 9)() * 600),
        added_at: now - (number + 3) * 2 * day,
      });
      number++;
    }
  }
}
