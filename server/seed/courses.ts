import { randomBytes } from 'node:crypto';
import { pay } from '../base/coins/ledger.ts';
import { day, hour, week } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { filmAddress, filmLength, sceneAddress, type SceneKind, secretFilmAddress } from '../files/addresses.ts';
import { random } from '../files/drawings/random.ts';
import { lessonTable, lessonWords } from './courses/lessons.ts';
import { replaySeries, replayTable, reportTable } from './courses/reports.ts';
import { courseTable, opinions, weeklyTable } from './courses/written.ts';
import type { Teaching } from './live-courses.ts';

const cells = (line: string) => line.split('|').map((cell) => cell.trim());
const linesOf = (table: string) => table.trim().split('\n');
const paragraphs = (lines: readonly string[]) => lines.map((line) => `<p>${line}</p>`).join('');
const picture = (scene: string, seed: number, shape?: 'square' | 'tall') =>
  scene ? sceneAddress(scene as SceneKind, seed, shape) : '';

/** Courses, their students and what they say; the daily reports, the replays and the creators' classroom. */
export function seedCourses(teaching: Teaching): void {
  const { db, now, uidOf } = teaching;
  courseTable
    .trim()
    .split(/\n---\n/)
    .forEach((text, index) => plantCourse(teaching, linesOf(text), index));
  linesOf(weeklyTable).forEach((line, index) => plantWeekly(teaching, cells(line), index));
  for (const [course_id, days] of [1, 5, 8].entries()) {
    db.insert('collected_courses', {
      uid: uidOf('唐小满'),
      course_id: days,
      collected_at: now - (course_id + 1) * day,
    });
  }
  seedBanners(db);
  seedReports(teaching);
  seedReplays(teaching);
  seedLessons(teaching);
}

function plantCourse(teaching: Teaching, [head = '', ...lines]: string[], index: number): void {
  const { db, now, uidOf } = teaching;
  const [teacher = '', category = '', kind = '', cost = '', scene = '', title = '', summary = ''] = cells(head);
  const [sceneKind = '', seed = ''] = scene.split(':');
  const [price, uid, added_at] = [Number(cost), uidOf(teacher), now - (20 + index * 17) * day];
  const id = db.insert('courses', {
    uid,
    category_id: categoryOf(db, category),
    title,
    summary,
    content: paragraphs(lines.filter((line) => /^[^?+\- ]/.test(line))),
    content_type: kind === 'film' ? '1' : '2',
    image: seed ? picture(sceneKind, Number(seed)) : '',
    vertical_image: seed ? picture(sceneKind, Number(seed), 'tall') : '',
    branding: price ? '精品课' : '',
    notices: JSON.stringify(
      lines
        .filter((line) => line.startsWith('? '))
        .map((line) => cells(line.slice(2)))
        .map(([question, answer]) => ({ question, answer })),
    ),
    price,
    students: Math.round(900 + random(index + 5)() * 14_000),
    added_at,
  });
  plantChapters(db, { id, price, added_at, isFilm: kind === 'film' }, lines);
  plantStudents(teaching, { id, uid, price, added_at }, price ? 0.14 : 0.2);
}

interface Written {
  id: number;
  price: number;
  added_at: number;
  isFilm: boolean;
}

function plantChapters(db: Database, { id: course_id, price, added_at, isFilm }: Written, lines: string[]): void {
  lines.forEach((line, at) => {
    if (!/^[+-] /.test(line)) return;
    const next = lines.findIndex((other, place) => place > at && /^[+-] /.test(other));
    const words = lines.slice(at + 1, next < 0 ? undefined : next).map((paragraph) => paragraph.trim());
    const film = price ? secretFilmAddress(randomBytes(12)) : filmAddress(500 + course_id * 20 + at);
    db.insert('course_chapters', {
      course_id,
      name: line.slice(2),
      ...(isFilm ? { film, duration: filmLength } : { content: paragraphs(words) }),
      is_preview: line.startsWith('+') ? '1' : '0',
      added_at,
    });
  });
}

const categoryOf = (db: Database, name: string): number =>
  db.get<{ id: number }>('SELECT id FROM course_categories WHERE name = ?', name)?.id ??
  db.insert('course_categories', { name });

function plantWeekly({ db, now, uidOf }: Teaching, [title = '', summary = '']: string[], index: number): void {
  const added_at = now - (index + 1) * week;
  const scene = (['chart', 'board', 'city', 'notes', 'field', 'waves'] as const)[index % 6] as SceneKind;
  const id = db.insert('courses', {
    uid: uidOf('宋老师的板书'),
    category_id: categoryOf(db, '每周一课'),
    title,
    summary,
    content: paragraphs(['一块黑板，一支粉笔，一个问题。每周一早上更新。']),
    content_type: '1',
    image: picture(scene, 900 + index),
    vertical_image: picture(scene, 900 + index, 'tall'),
    students: Math.round(200 + random(index + 71)() * 2600),
    added_at,
  });
  const lines = ['- 板书', '- 练习和答案'];
  plantChapters(db, { id, price: 0, added_at, isFilm: true }, lines);
}

interface Taught {
  id: number;
  uid: number;
  price: number;
  added_at: number;
}

/** Some of the crowd buy it, and some of those say what they think. */
function plantStudents({ db, now, crowd }: Teaching, course: Taught, share: number): void {
  const draw = random(course.id * 31);
  crowd.forEach((reader, place) => {
    if (reader === course.uid || draw() > share) return;
    const at = Math.round(course.added_at + draw() * (now - course.added_at - day));
    if (course.price) {
      if (db.count('SELECT coins FROM users WHERE uid = ?', reader) < course.price * 100) return;
      const payment = { from: reader, to: course.uid, coins: course.price, reason: 'course' } as const;
      pay(db, at, { ...payment, subject: course.id, requestId: `course ${course.id}` });
      db.insert('course_purchases', { course_id: course.id, uid: reader, bought_at: at });
    }
    const [content, teacher, logic, comment] = opinions[(place + course.id) % opinions.length] as (typeof opinions)[0];
    const rating = { course_id: course.id, uid: reader, content, teacher, logic, comment };
    db.insert('course_ratings', { ...rating, rated_at: at + 4 * hour });
  });
}

function seedBanners(db: Database): void {
  const courseCalled = (title: string) => db.count('SELECT id FROM courses WHERE title = ?', title);
  const page = 'tabs/education/course-home';
  const banners = [
    {
      title: '新手二十一天，从不下单开始',
      scene: 'notes',
      internal_page: page,
      params: `id=${courseCalled('新手二十一天')}`,
    },
    {
      title: '利率是怎么传到你的房贷上的',
      scene: 'sunrise',
      internal_page: page,
      params: `id=${courseCalled('利率是怎么传到你的房贷上的')}`,
    },
    { title: '错过的讲座，都在这里', scene: 'hall', internal_page: 'tabs/education/history-video', params: '' },
  ];
  banners.forEach(({ scene, ...banner }, index) => {
    db.insert('education_banners', { ...banner, cover: picture(scene, 610 + index) });
  });
}

/** Each column has the written ones, and the mornings and evenings before them. */
function seedReports({ db, now, uidOf }: Teaching): void {
  let [column_id, uid, place, columns] = [0, 0, 0, 0];
  for (const line of linesOf(reportTable)) {
    const [title = '', summary = '', scene = ''] = cells(line);
    if (title.startsWith('= ')) {
      column_id = db.insert('broadcast_columns', { name: title.slice(2) });
      [uid, place, columns] = [uidOf(summary), 0, columns + 1];
      continue;
    }
    const number = columns * 10 + place;
    db.insert('broadcasts', {
      column_id,
      uid,
      title,
      content: paragraphs([summary, '以上内容由讲师录制，仅代表个人观点，不构成投资建议。[21]']),
      image: picture(scene, 90 + number, 'square'),
      audio: `/vantorelle/upload/sounds/${number}.wav`,
      plays: Math.round(600 + random(number)() * 22_000),
      added_at: now - place * day - columns * hour,
    });
    place++;
  }
}

function seedReplays({ db, now, uidOf }: Teaching): void {
  const talks = linesOf(replayTable).map(cells);
  const knows = (speaker: string) => !speaker.includes(' ') || speaker === 'Grace 周';
  for (let number = 0; number < 28; number++) {
    const [speaker = '', written = ''] = talks[number % talks.length] as string[];
    const title =
      number < talks.length ? written : `第 ${60 - number} 期：${replaySeries[number % replaySeries.length]}`;
    const uid = knows(speaker) ? uidOf(speaker) : null;
    const held_at = Math.round((now - (number + 1) * 6 * day) / hour) * hour;
    db.insert('replays', { uid, speaker, title, film: filmAddress(700 + number), held_at });
  }
}

/** The roots have the ids that the client asks for. */
function seedLessons({ db, now, uidOf }: Teaching): void {
  const writers = ['何知夏', '陆一鸣', '社区小助手'].map(uidOf);
  let [root, part, number] = [1, 0, 0];
  for (const line of linesOf(lessonTable)) {
    if (line.startsWith('= ')) db.insert('lesson_categories', { id: ++root, name: line.slice(2), parent_id: null });
    else if (line.startsWith('- ')) {
      part = db.insert('lesson_categories', { id: 20 + ++part, name: line.slice(2), parent_id: root }) - 20;
    } else {
      const isFilm = line.startsWith('film ');
      const [title = '', scene = ''] = cells(line.slice(5));
      db.insert('lessons', {
        category_id: 20 + part,
        uid: writers[number % writers.length] as number,
        title,
        cover: picture(scene, 800 + number),
        vertical_image: picture(scene, 800 + number, 'tall'),
        content_type: isFilm ? '1' : '2',
        ...(isFilm && { film: filmAddress(800 + number), duration: filmLength }),
        content: isFilm
          ? ''
          : paragraphs(lessonWords.map((_, at) => lessonWords[(at + number) % 5] as string).slice(0, 4)),
        views: Math.round(300 + random(number + 9)() * 12_000),
        added_at: now - (number + 3) * 2 * day,
      });
      number++;
    }
  }
}
