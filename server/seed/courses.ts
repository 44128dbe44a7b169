/*
 * Plants courses with chapters, buyers and ratings from tables written in a small line markup,
 * then banners and recordings. The first line of a course holds its fields; below it, the first
 * characters tell description, question, chapter heading and chapter text apart. Weekly lessons
 * are rewritten into the same markup, so both sorts share `plantChapters`, but only the ordinary
 * courses get students. Courses must exist before collections and banners, which refer to their
 * ids.
 */
import { randomBytes } from 'node:crypto';
import { pay } from '../base/coins/ledger.ts';
import { day, hour, week } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { filmAddress, secretFilmAddress } from '../files/addresses.ts';
import { random } from '../files/drawings/random.ts';
import { talkLength } from '../files/video/talk.ts';
import { cells, chaptersOf, cover, linesOf, paragraphs, picture } from './courses/markup.ts';
import { seedLessons, seedReplays, seedReports } from './courses/recordings.ts';
import { weeklyTable } from './courses/weekly.ts';
import { courseTable, opinions } from './courses/written.ts';
import type { Teaching } from './live-courses.ts';

/** Courses, their students and what they say; the daily reports, the replays and the creators' classroom. */
export function seedCourses(teaching: Teaching): void {
  const { db, now, uidOf } = teaching;
  courseTable.forEach((text, index) => plantCourse(teaching, linesOf(text), index));
  chaptersOf(linesOf(weeklyTable)).forEach((course, index) => plantWeekly(teaching, course, index));
  // `entries` gives place and value: `course_id` is the place from 0 and `days` the id of the
  // course, so course 5 was collected 2 days ago.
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
  // The first course in the table is 20 days old and each next one 17 days older; an empty cost
  // counts as 0, which is free.
  const [price, uid, added_at] = [Number(cost), uidOf(teacher), now - (20 + index * 17) * day];
  const id = db.insert('courses', {
    uid,
    category_id: categoryOf(db, category),
    title,
    summary,
    content: paragraphs(lines.filter((line) => /^[^?+\- ]/.test(line))),
    content_type: kind === 'film' ? '1' : '2',
    image: seed ? cover(sceneKind, Number(seed)) : '',
    vertical_image: seed ? picture(sceneKind, Number(seed), 'tall') : '',
    branding: price ? '精品课' : '',
    notices: JSON.stringify(
      lines
        .filter((line) => line.startsWith('? '))
        .map((line) => cells(line.slice(2)))
        .map(([question, answer]) => ({ question, answer })),
    ),
    price,
    students: Math.round(60 + random(index + 5)() * 700),
    added_at,
  });
  // A heading starts with `+` or `-` and a space, its text with two spaces; their order has to
  // stay, for text belongs to the heading above it.
  const chapters = lines.filter((line) => /^([+-] | {2})/.test(line));
  plantChapters(db, { id, price, added_at, isFilm: kind === 'film' }, chapters);
  plantStudents(teaching, { id, uid, price, added_at }, price ? 0.14 : 0.2);
}

interface Written {
  id: number;
  price: number;
  added_at: number;
  isFilm: boolean;
}

function plantChapters(db: Database, { id: course_id, price, added_at, isFilm }: Written, lines: string[]): void {
  chaptersOf(lines).forEach(({ heading, words }, at) => {
    // A free film is numbered by course and chapter: course 3 at index 2 gives 10,302, distinct
    // while a course has at most 100 chapters. A paid one gets 12 random bytes, so its address
    // changes with every seeding.
    const film = price ? secretFilmAddress(randomBytes(12)) : filmAddress(10_000 + course_id * 100 + at);
    db.insert('course_chapters', {
      course_id,
      name: heading.slice(2),
      ...(isFilm && { film, duration: talkLength(words, 'lesson') }),
      content: paragraphs(words),
      is_preview: heading.startsWith('+') ? '1' : '0',
      added_at,
    });
  });
}

/**
 * Gives the id either way: a name not yet there is inserted on first use.
 */
const categoryOf = (db: Database, name: string): number =>
  db.get<{ id: number }>('SELECT id FROM course_categories WHERE name = ?', name)?.id ??
  db.insert('course_categories', { name });

function plantWeekly({ db, now, uidOf }: Teaching, course: ReturnType<typeof chaptersOf>[0], index: number): void {
  const [title = '', summary = '', scene = ''] = cells(course.heading);
  // Joined and split again, so the four parts may stand on one line or several.
  const [first, second, exercise, answer] = cells(course.words.join(' | '));
  // The table runs from the newest lesson back, one a week.
  const added_at = now - (index + 1) * week;
  const id = db.insert('courses', {
    uid: uidOf('宋老师的板书'),
    category_id: categoryOf(db, '每周一课'),
    title,
    summary,
    content: paragraphs(['一块黑板，一支粉笔，一个问题。每周一早上更新。']),
    content_type: '1',
    image: cover(scene, 900 + index),
    vertical_image: picture(scene, 900 + index, 'tall'),
    students: Math.round(20 + random(index + 71)() * 130),
    added_at,
  });
  const board = ['- 板书', `  ${first}`, `  ${second}`];
  const chapters = [...board, '- 练习和答案', `  练习：${exercise}`, `  答案：${answer}`];
  plantChapters(db, { id, price: 0, added_at, isFilm: true }, chapters);
}

interface Taught {
  id: number;
  uid: number;
  price: number;
  added_at: number;
}

/** So many give only stars for each one who writes. */
const silent = 3;

/** Some of the crowd buy it and rate it. Nobody writes what another one has written about the same course. */
function plantStudents({ db, now, crowd }: Teaching, course: Taught, share: number): void {
  const draw = random(course.id * 31);
  let written = 0;
  crowd.forEach((reader, place) => {
    if (reader === course.uid || draw() > share) return;
    // Falls between the course's start and a day before `now`, which leaves room for the rating 4
    // hours later.
    const at = Math.round(course.added_at + draw() * (now - course.added_at - day));
    if (course.price) {
      // A course of 30 coins needs a reader with 3,000; a poorer one neither buys nor rates.
      if (db.count('SELECT coins FROM users WHERE uid = ?', reader) < course.price * 100) return;
      const payment = { from: reader, to: course.uid, coins: course.price, reason: 'course' } as const;
      pay(db, at, { ...payment, subject: course.id, requestId: `course ${course.id}` });
      db.insert('course_purchases', { course_id: course.id, uid: reader, bought_at: at });
    }
    // Of places 0 to 7 only 0 and 4 may write, and nobody once all opinions are used.
    const isSilent = place % (silent + 1) > 0 || written === opinions.length;
    // Writers take opinions one after another from the course's id, so none repeats within a
    // course: course 7 starts with 7, then 8, wrapped by the list's length.
    const opinion = course.id + (isSilent ? place : written++);
    const [content, teacher, logic, comment] = opinions[opinion % opinions.length] as (typeof opinions)[0];
    const rating = { course_id: course.id, uid: reader, content, teacher, logic, comment: isSilent ? '' : comment };
    db.insert('course_ratings', { ...rating, rated_at: at + 4 * hour });
  });
}

function seedBanners(db: Database): void {
  // Looks the id up by title, so a renamed course has to be renamed here too.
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
