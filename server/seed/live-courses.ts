/*
 * Fills the live rooms with teachers, lectures, listeners and what they paid. The rooms go in
 * first, because each lecture and session looks up its room by the teacher's uid. Then come the
 * listed lectures, the morning lessons and the sessions, all of them before planSessions, the talk
 * and the hearts. Lectures of both kinds pass through add, which also writes who booked or bought
 * them. A Teaching object carries the database, the moment and the crowd through these steps.
 */
import { randomBytes } from 'node:crypto';
import { pay } from '../base/coins/ledger.ts';
import { beginOf, dayIn } from '../base/days.ts';
import { day, hour } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { filmAddress, sceneAddress, type SceneKind, secretFilmAddress } from '../files/addresses.ts';
import { random } from '../files/drawings/random.ts';
import { giveHearts } from '../live/hearts.ts';
import { payTeacher } from '../live/income.ts';
import { planSessions } from '../live/sessions.ts';
import { seedLiveTalk } from './live-talk.ts';

const quarter = hour / 4;

/** teacher | what he is | hearts of this week | advice. */
const rooms: [teacher: string, position: string, hearts: number, advice: string][] = [
  ['江一苇', '交易心理讲师', 4214, '<p>非农前只留底仓。<b>先写退出条件，再看价格</b>，顺序反了就关掉软件。[21]</p>'],
  ['许明远老师', '技术分析首席讲师', 2380, '<p>日线没走坏之前，小时线的每一次“破位”都只是噪音。</p>'],
  ['Eva 的加息课', '利率课讲师', 646, ''],
  ['老韩的期货入门课', '期货讲师', 520, '<p>保证金留三倍。没有例外，周五尤其没有。</p>'],
  ['黄金老梁夜话', '贵金属讲师', 1907, '<p>4,250 是这周的<b>生死线</b>，收在下面我会全部离场，不猜公布的数字。</p>'],
  ['孟老师', '概率与风控讲师', 205, ''],
  [
    '何知夏',
    '宏观经济学者',
    1660,
    '<p>十年期收益率回落之前，长债只看不追。</p><p>下一个要看的数字：周三的拍卖结果。</p>',
  ],
  ['陆一鸣', '贵金属交易员', 2933, '<p>今天的计划单已经挂好，成交之前不改。[14]</p>'],
  ['白杨讲宏观', '宏观讲师', 318, ''],
  ['Grace 周', '外汇讲师', 872, '<p>美元指数在 98 上下拉锯，仓位减半，等它选方向。</p>'],
  ['澜石研究院', '研究机构', 405, ''],
];

/**
 * What a lecture is besides its words. Only category, scene, price and mic reach the row, by way
 * of looks; film and early steer how seedLiveCourses works out the address and the hour. Without a
 * price it is free.
 */
interface Planned {
  category: string;
  scene: SceneKind;
  price?: number;
  /** "no" for a lecture without questions. */
  mic?: 'no';
  /** It can be watched again. */
  film?: true;
  /** In the morning; others are in the evening, or run now. */
  early?: true;
}

/** teacher | begins in hours | lasts hours | title | description | details. */
const courses: [string, number, number, string, string, Planned][] = [
  [
    '江一苇',
    -0.6,
    2.5,
    '非农那天：先管住手，再看数据',
    '数据公布前后各半小时，我们只做一件事：不下单。边看边聊，仓位怎么摆才睡得着。',
    { category: 'gold', scene: 'desk' },
  ],
  [
    '许明远老师',
    21,
    1.5,
    '一张日线图讲完支撑与阻力',
    '带上你正在看的品种，现场画线。画错了也没关系，错的线更有得讲。',
    { category: 'beginners', scene: 'board' },
  ],
  [
    'Eva 的加息课',
    46,
    1,
    '利率点阵图怎么读',
    '十九个点，十九种心情。不用任何公式。',
    { category: 'macro', scene: 'hall', mic: 'no' },
  ],
  [
    '老韩的期货入门课',
    70,
    1.5,
    '保证金：你以为的十倍和实际的十倍',
    '用一张计算纸，把爆仓价算清楚再开户。',
    { category: 'commodities', scene: 'port' },
  ],
  [
    '黄金老梁夜话',
    -26,
    2,
    '4,250 之上，多头还剩多少力气',
    '回放已上线。开头四十分钟讲逻辑，后面全是答疑。',
    { category: 'gold', scene: 'gold', film: true },
  ],
  [
    '孟老师',
    -50,
    1,
    '胜率 46% 为什么也能赚钱',
    '初中数学就够用。附课后练习三道。',
    { category: 'beginners', scene: 'notes', film: true },
  ],
  [
    '陆一鸣',
    -0.3,
    3,
    '把计划写到能执行：十二条规矩逐条改',
    '一张计划单为什么执行不下去？九成是因为写得太漂亮。连麦的同学请先把单子写好。',
    { category: 'gold', scene: 'notes', price: 66 },
  ],
  [
    '何知夏',
    26,
    1.5,
    '长债这一轮，谁在买',
    '拍卖结果、期限溢价和三类买家。讲完你会知道下一次拍卖该看哪一行。',
    { category: 'macro', scene: 'bank', price: 128 },
  ],
  [
    '何知夏',
    168,
    1.5,
    '年度展望：三张图看懂利率',
    '把一整年的判断放进三张图，年底一起回来对答案。',
    { category: 'macro', scene: 'city', price: 88 },
  ],
  [
    '何知夏',
    -31,
    1.7,
    '哪一次会议会先松口',
    '把过去八次会议的声明放在一起读，措辞变化比点阵图诚实。',
    { category: 'macro', scene: 'hall', price: 58, film: true },
  ],
  [
    '白杨讲宏观',
    -75,
    1,
    '早餐会第 100 期',
    '一杯豆浆的时间，讲完上周最重要的三个数字。',
    { category: 'macro', scene: 'meal', mic: 'no', early: true },
  ],
  [
    '澜石研究院',
    -0.2,
    2.5,
    '长债这一轮：三家保险的年报',
    '把一级投标、托管数据和三家保险的年报放在一起看。边讲边答。',
    { category: 'macro', scene: 'bank' },
  ],
  [
    '澜石研究院',
    165,
    1,
    '年度展望：固收组一人一张图',
    '三个人各讲二十分钟，最后互相挑一处毛病。',
    { category: 'macro', scene: 'city' },
  ],
  [
    '澜石研究院',
    -98,
    1,
    '美元指数的三个季节',
    '强、弱、以及没有方向的那几个月，分别该看什么。',
    { category: 'forex', scene: 'dollar', film: true },
  ],
];

/** teacher | title | description | details; free ones and others in turn. */
const sessions: [string, string, string, Planned][] = [
  ['黄金老梁夜话', '盘中连线：黄金现在怎么看', '半小时，一张小时图，你问我答。', { category: 'gold', scene: 'gold' }],
  [
    'Grace 周',
    '持仓会诊：带着单子来',
    '每次改三张单子，先改止损，再谈方向。',
    { category: 'forex', scene: 'table', price: 12 },
  ],
  ['老韩的期货入门课', '原油半小时', '库存、价差和一句实话。', { category: 'commodities', scene: 'port' }],
  [
    '孟老师',
    '风险算术课',
    '带计算器。今天算连亏五次之后还剩多少。',
    { category: 'beginners', scene: 'notes', price: 9 },
  ],
  [
    'Eva 的加息课',
    '一个数据讲半小时',
    '挑今天最热的一个数字，讲到你能讲给别人听。',
    { category: 'macro', scene: 'sunrise' },
  ],
  ['许明远老师', '现场画线', '报品种，我来画，画完说清楚哪里算错。', { category: 'forex', scene: 'board', price: 15 }],
];

/**
 * There are six topics and three cycles, so titles repeat after six lessons but for their number.
 * Lesson 7 takes index 1 of both lists.
 */
const topics = ['均线的脾气', '缺口会不会回补', '假突破的三种长相', '量在价先吗', '背离怎么用', '画线先画哪一条'];
const cycles = ['日线', '周线', '四小时线'];
const pastLessons = 45;

export interface Teaching {
  db: Database;
  now: number;
  uidOf: (nickname: string) => number;
  /** Who books and buys. */
  crowd: readonly number[];
}

export function seedLiveCourses(teaching: Teaching): void {
  const { db, now, uidOf } = teaching;
  // The place in the list makes the rid, 7001 for the first, so moving a row gives rooms other
  // numbers. The advice gets two hours older with each room, from 2 to 22 hours.
  rooms.forEach(([teacher, position, , advice], index) => {
    const room = { rid: 7001 + index, uid: uidOf(teacher), position, advice };
    db.insert('live_rooms', { ...room, advised_at: now - (index + 1) * 2 * hour });
  });
  courses.forEach(([teacher, begins, lasts, title, description, details], index) => {
    const roughly = now + begins * hour;
    // Evening lectures begin on the half hours from 19:00 to 21:00, in turn: index 3 gives 19 +
    // 1.5, which is 20:30.
    const evening = 19 + (index % 5) / 2;
    // Less than an hour from now means running now, so the moment stays and only moves to the
    // nearest quarter: 11:24 becomes 11:30. That shifts it by 7.5 minutes at most, so even -0.2,
    // twelve minutes ago, has begun after rounding. For the others begins chooses just the day,
    // and the hour is set by sameDay.
    const begin_at =
      Math.abs(begins) < 1
        ? Math.round(roughly / quarter) * quarter
        : sameDay(roughly, details.early ? morning : evening);
    // Counted back from the beginning or from now, whichever is earlier, so that a coming lecture
    // isn't announced in the future. The five hours at least leave room for the bookings, which
    // add dates one hour before the same moment.
    const times = {
      begin_at,
      end_at: begin_at + lasts * hour,
      added_at: Math.min(begin_at, now) - (index + 1) * 5 * hour,
    };
    // The film of a paid lecture gets an address from 12 random bytes, which differs on each run.
    // A free one gets a number from 300 on, below those of the morning lessons, which start at
    // 401.
    const film = !details.film ? '' : details.price ? secretFilmAddress(randomBytes(12)) : filmAddress(300 + index);
    add(teaching, teacher, { title, description, ...looks(details, 60 + index), film, ...times });
  });
  // From the oldest to the latest, so that the ids follow the time.
  for (let lesson = 1; lesson <= pastLessons; lesson++) addLesson(teaching, lesson);
  for (const [teacher, title, description, details] of sessions) {
    const looking = looks(details, 200 + title.length);
    db.insert('live_sessions', { rid: roomOf(teaching, teacher), title, description, ...looking });
  }
  planSessions({ db, now });
  seedLiveTalk(db, now, teaching.crowd);
  // The hearts go to the lecture with the lowest id. The listed lectures are stored before the
  // morning lessons, so the teacher of those lessons gets his hearts on the listed one.
  rooms.forEach(([teacher, , hearts]) => {
    const course = db.count('SELECT MIN(id) FROM live_courses WHERE uid = ?', uidOf(teacher));
    if (course) giveHearts(db, now - hour, course, hearts);
  });
}

/**
 * Hours are fractions, so 7.5 is half past seven. sameDay adds them to the beginning of the day in
 * China, whatever the time zone of the server.
 */
const [china, morning] = ['Asia/Shanghai', 7.5];

/** At an hour in China on the day of a moment. */
const sameDay = (time: number, hours: number): number => beginOf(china, dayIn(china, time)) + hours * hour;

const roomOf = ({ db, uidOf }: Teaching, teacher: string) =>
  db.count('SELECT rid FROM live_rooms WHERE uid = ?', uidOf(teacher));

/**
 * The seed goes into the address of the picture, and callers start from different numbers, such as
 * 60, 200 and 300. live_type is 1 only when mic is "no".
 */
const looks = ({ category, scene, price = 0, mic }: Planned, seed: number) => ({
  category,
  image: sceneAddress(scene, seed),
  price,
  live_type: mic === 'no' ? 1 : 2,
});

/**
 * The named columns include those that add calculates with; the last line lets others, such as
 * film or image, pass through to the insert.
 */
interface Course {
  title: string;
  price: number;
  begin_at: number;
  end_at: number;
  added_at: number;
  [column: string]: string | number;
}

/**
 * Stores a lecture, then goes through the crowd to choose who comes. The row must be first, since
 * its id seeds the draws and stands in each booking and purchase.
 */
function add(teaching: Teaching, teacher: string, course: Course): void {
  const { db, now, uidOf } = teaching;
  const uid = uidOf(teacher);
  const course_id = db.insert('live_courses', { rid: roomOf(teaching, teacher), uid, ...course });
  // Who comes and when he pays are drawn from two generators, so that drawing a moment doesn't
  // change who is chosen next.
  const draw = random(course_id * 53);
  const drawTime = random(course_id * 59);
  const done_at = Math.min(course.begin_at, now) - hour;
  for (const reader of teaching.crowd) {
    // About 12 in 100 are chosen for a paid lecture and 30 in 100 for a free one. The teacher is
    // skipped before a draw is made.
    if (reader === uid || draw() > (course.price ? 0.12 : 0.3)) continue;
    // Free lectures are booked at one and the same moment. A paid one is bought only by somebody
    // who holds a hundred times its price, 6,600 coins for one of 66, so fewer than those chosen
    // may buy.
    if (!course.price) db.insert('live_bookings', { course_id, uid: reader, booked_at: done_at });
    else if (db.count('SELECT coins FROM users WHERE uid = ?', reader) >= course.price * 100) {
      const payment = {
        from: reader,
        coins: course.price,
        reason: 'live_course',
        subject: course_id,
      } as const;
      // Somewhere between the announcement and done_at. This needs added_at to be before done_at,
      // which both callers see to.
      const bought_at = Math.round(done_at - drawTime() * (done_at - course.added_at));
      pay(db, bought_at, { ...payment, requestId: `live course ${course_id}` });
      db.insert('live_purchases', { course_id, uid: reader, bought_at });
    }
  }
  // Only for a paid lecture that is over, and dated at its end. It comes after the loop, when the
  // purchases have been stored.
  if (course.price && course.end_at < now) payTeacher({ db, now: course.end_at }, { id: course_id, uid });
}

/** One of the many that a busy teacher has behind him. */
function addLesson(teaching: Teaching, lesson: number): void {
  // Lesson 1 was 46 days ago and lesson 45 two days ago, so even the last is over.
  const begin_at = sameDay(teaching.now - (pastLessons - lesson + 2) * day, morning);
  const title = `晨课第 ${lesson} 讲：${cycles[lesson % cycles.length]}上，${topics[lesson % topics.length]}`;
  // Without a price these are free, so the crowd books them. They last 2,400 seconds, the forty
  // minutes of the description.
  add(teaching, '许明远老师', {
    title,
    description: '每天早上四十分钟，一个问题，一张图。',
    ...looks({ category: 'beginners', scene: lesson % 2 ? 'board' : 'chart' }, 300 + lesson),
    film: filmAddress(400 + lesson),
    begin_at,
    end_at: begin_at + 2400,
    added_at: begin_at - day,
  });
}
