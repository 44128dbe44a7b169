import type { z } from 'zod';
import type {
  CommunityAdvert,
  general,
  ImportantMessageBundle,
  LiveCourseCard,
  Notice,
  NoticeCode,
} from '../../contract/common/general.ts';
import type { Call } from '../base/call.ts';
import { boardOf } from '../base/contests/board.ts';
import { type RunningContest, runningContest } from '../base/contests/entries.ts';
import { latestOrders, orderRecords } from '../base/contests/orders.ts';
import { week } from '../base/durations.ts';
import { columnIn } from '../base/names.ts';
import { type Message, textIn } from '../base/refusal.ts';
import { hasBirthdayGift } from '../base/rewards/birthday.ts';
import { settleContests } from '../cms/contests/awards.ts';
import { topicIds } from '../community/topic.ts';
import { topicsWithPosts } from '../community/topics.ts';
import { courseIds } from '../live/course.ts';
import { courseRecord, courseRows } from '../live/records.ts';
import { whatIsAwaited } from '../news/awaited.ts';

type Query = z.output<(typeof general)['common/general/get_inportant_msg']['body']>;

/** All that the community home shows around its posts. */
export function importantMessages(query: Query, call: Call): ImportantMessageBundle {
  const { db, now } = call;
  settleContests(call);
  const running = runningContest(call);
  const news = [whatIsAwaited(db, now, call.language)].filter((message) => !!message);
  const announcements = db.all<{
    kind: string;
    code: NoticeCode;
    title: string;
    content: string;
    version: string | null;
  }>('SELECT kind, code, title, content, version FROM announcements ORDER BY id');
  const own = (texts: string) => textIn(call.language, JSON.parse(texts) as Message);
  return {
    msg_data: [
      ...announcements
        .filter(({ kind }) => kind === 'message')
        .map(({ title, content }) => ({ title: own(title), content: own(content) })),
      ...news.map(({ title, content }) => ({ title, content: `<p>${content}</p>` })),
    ],
    alert_data: [
      ...(hasBirthdayGift(call) ? [birthday(call)] : []),
      ...announcements
        .filter(({ kind }) => kind === 'alert')
        .map(({ code, title, content, version }, index) => ({
          code,
          title: own(title),
          content: own(content),
          order_by: String(index + 1),
          btns: [],
          ...(version && { version }),
        })),
    ],
    specialtopic_data: [],
    course_data: liveCourses(call),
    ...contests(call, running),
    ...aboveThePosts(query, call, running),
  };
}

const birthday = ({ language }: Call): Notice => ({
  code: 'birth_date_gift',
  title: textIn(language, [
    '生日快乐，礼物已经备好',
    '生日快樂，禮物已經備好',
    'Happy birthday! Your presents are here',
  ]),
  content: '',
  order_by: '0',
  btns: [{ text: textIn(language, ['去看看', '去看看', 'Have a look']) }],
});

const newFor = week;

/**
 * One box at a time, or no post would begin on the first screen: the contest for whoever trades in it, the banner for
 * newcomers, and what people talk about for everybody else.
 */
function aboveThePosts(query: Query, call: Call, contest?: RunningContest): Partial<ImportantMessageBundle> {
  const { db, now, viewer } = call;
  const nothing = { one_data: [], news_topic_data: [] };
  if (contest?.is_own) return { ...nothing, ...standings(db, contest.id) };
  if (db.get('SELECT 1 FROM users WHERE uid = ? AND registered_at > ?', viewer ?? 0, now - newFor))
    return { ...nothing, one_data: adverts(call) };
  const first = (query.page - 1) * query.pageSize;
  const topics = topicIds(call, query.order_by, query.keyword).slice(first, first + query.pageSize);
  return { ...nothing, news_topic_data: topicsWithPosts(call, topics) };
}

/** The newest first. */
export const adverts = ({ db, language }: Call): CommunityAdvert[] =>
  db.all(
    `SELECT ${columnIn(language, 'cover')} AS cover, url, ext_links, internal_page, params, fullscreen
     FROM adverts ORDER BY id DESC`,
  );

const shownCourses = 6;

function liveCourses(call: Call): LiveCourseCard[] {
  return courseRows(call, courseIds(call).slice(0, shownCourses))
    .map((row) => courseRecord(row, call))
    .map(({ id, rid, btime, etime, teacher_headimg, teacher_name, addtime, description, image }) => {
      return { id, rid, btime, etime, teacher_headimg, teacher_name, addtime, description, image };
    });
}

const rolledOrders = 30;

/** Those that aren't over, and which of them runs. */
function contests(call: Call, running?: RunningContest): Partial<ImportantMessageBundle> {
  const proposal = call.db.all<{ code: string; title: string }>(
    'SELECT code, title FROM contests WHERE end_at > ? ORDER BY begin_at',
    call.now,
  );
  return { proposal, ...(running && { trade_match: { code: running.code } }) };
}

/** A contest's best traders and their latest orders. */
const standings = (db: Call['db'], contestId: number): Partial<ImportantMessageBundle> => ({
  leaderboard_data: boardOf(db, contestId, 10),
  trade_orders_data: orderRecords(db, contestId, latestOrders(db, contestId, rolledOrders)),
});
