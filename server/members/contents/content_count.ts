/*
 * Reports how the caller's posts and courses were received, in total, by day and item by item.
 * Totals come from `totalsOf`, which adds up the figures of the rows themselves, while daily
 * figures come from `countsOn`, which counts dated deeds. Both take the same kind and id, where an
 * empty kind and an id of 0 mean everything.
 */
import type {
  contentCount,
  ContentKind,
  ContentStatItem,
  ContentTrendData,
} from '../../../contract/members/content_count.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { dayAfter, dayIn, daysOfRange, timeIn } from '../../base/days.ts';
import { pageOf } from '../../base/paging.ts';
import { Refusal } from '../../base/refusal.ts';
import { beginning } from '../../base/texts.ts';
import { contentIds, type ContentRow, contentRows, countedKinds, coverOf, totalsOf } from './contents.ts';
import { countsOn, noCounts } from './daily-counts.ts';

const shownWords = 200;

/**
 * Without a kind this is two sources, since posts and courses lie in separate tables: all posts,
 * whatever their type, and all courses. With "2" it is one, the posts of types 2 and 6.
 */
const kindsOf = (type: ContentKind) => (type ? [countedKinds[type]] : [{ from: 'posts' } as const, countedKinds['4']]);

/** What it is all about: the caller's content, or one of it. */
function totals(call: Call, type: ContentKind, id: number) {
  const sums = kindsOf(type).map((kind) => totalsOf(call, kind, id));
  const sumOf = (name: keyof (typeof sums)[number]) => sums.reduce((sum, one) => sum + one[name], 0);
  // Rows are counted instead of readings, as new content may have none. With id 0 there is no
  // refusal: a creator without content gets zeros.
  if (id && !sumOf('contents')) {
    throw new Refusal([
      '这条内容已删除，或不是你发布的',
      '這條內容已刪除，或不是你發布的',
      "This was deleted, or isn't yours",
    ]);
  }
  return {
    total_readnum: String(sumOf('readings')),
    total_likenum: String(sumOf('likes')),
    total_replynum: String(sumOf('replies')),
    total_sharenum: String(sumOf('shares')),
  };
}

export const contentCountHandlers: HandlersOf<typeof contentCount> = {
  'members/content_count/trend_chart_data': ({ time_type, type, id }, call) => {
    // Called for its refusal alone. `countsOn` answers zeros for an id that isn't the caller's,
    // which would draw a flat chart.
    if (id) totals(call, type, id);
    const days = daysOfRange(call, time_type);
    const counts = countsOn(call, days, type, id).map(({ readnum, likenum, replynum, sharenum }, index) => [
      days[index]?.slice(5) ?? '',
      [
        { cn_name: '阅读数', count: readnum },
        { cn_name: '点赞数', count: likenum },
        { cn_name: '评论数', count: replynum },
        { cn_name: '分享数', count: sharenum },
      ],
    ]);
    return Object.fromEntries(counts) as ContentTrendData;
  },

  'members/content_count/content_key_data': ({ type, id }, call) => {
    const today = dayIn(call.timeZone, call.now);
    const sums = totals(call, type, id);
    // The earlier day must stand first, because `countsOn` takes the first one as its lower bound.
    const [yesterday_count = noCounts, today_count = noCounts] = countsOn(call, [dayAfter(today, -1), today], type, id);
    return { ...sums, today_count, yesterday_count };
  },

  'members/content_count/content_count_list': ({ time_type }, call) => {
    const days = daysOfRange(call, time_type);
    return countsOn(call, days)
      .map(({ readnum, likenum, replynum, sharenum }, index) => ({
        timeb: days[index] ?? '',
        total_readnum: String(readnum),
        total_likenum: String(likenum),
        total_replynum: String(replynum),
        total_sharenum: String(sharenum),
      }))
      .reverse();
  },

  'members/content_count/content_list': (query, call) => {
    // A list has one table to page through, so no kind becomes "1" here and not everything, as it
    // does in the totals.
    const type = query.type || '1';
    const kind = countedKinds[type];
    const ids = pageOf(call, 'counted contents', query, () => contentIds(call, kind));
    return contentRows(call, kind, ids).map((row) => statOf(call, type, row));
  },
};

/**
 * A course shows its title as content and kind "2" shows none. The other kinds show the beginning
 * of their content as stored.
 */
const statOf = (call: Call, type: ContentStatItem['type'], row: ContentRow): ContentStatItem => ({
  id: String(row.id),
  type,
  title: row.title,
  content: type === '4' ? row.title : type === '2' ? '' : beginning(row.content, shownWords),
  ...coverOf(row),
  addtime: timeIn(call.timeZone, row.added_at),
  readtimes: String(row.readings),
  like: String(row.likes),
  reply: String(row.replies),
  share_times: String(row.shares),
});
