/*
 * Lists what the caller has published, one kind at a time, and gives the creator's level and
 * today's readings and likes. For a list, the ids of a page are chosen first, then `contentRows`
 * loads them and `recordOf` puts each row into the form of the contract.
 */
import type { myPublish, PublishedContentItem } from '../../../contract/members/my_publish.ts';
import type { HandlersOf } from '../../base/call.ts';
import { dayIn } from '../../base/days.ts';
import { pageOf } from '../../base/paging.ts';
import { escaped } from '../../base/texts.ts';
import { levelOf } from '../certification/creator-level.ts';
import {
  contentIds,
  type ContentRow,
  contentRows,
  contentTypes,
  coverOf,
  publishedKinds,
  wordsOf,
} from './contents.ts';
import { countsOn } from './daily-counts.ts';

export const myPublishHandlers: HandlersOf<typeof myPublish> = {
  'members/my_publish/my_creative_level': (_body, call) => levelOf(call.db, call.user()),

  'members/my_publish/my_all_data': (_body, call) => {
    // A guest gets null here. Going on would reach `call.user()`, which the other handlers use to
    // insist on a user.
    if (call.viewer === undefined) return null;
    // One day in gives one entry back, with zeros if nothing happened.
    const [today] = countsOn(call, [dayIn(call.timeZone, call.now)]);
    return { my_data: { today_readnum: String(today?.readnum), today_likenum: String(today?.likenum) } };
  },

  // All lists send their search and their filters empty.
  'members/my_publish/get': ({ page, pageSize, type }, call) => {
    const kind = publishedKinds[type];
    const ids = pageOf(call, `published ${type}`, { page, pageSize }, () => contentIds(call, kind));
    return contentRows(call, kind, ids).map(recordOf);
  },
};

function recordOf(row: ContentRow): PublishedContentItem {
  // Decides two things: the words of questions and answers are escaped, and they alone carry a
  // question type. The content type follows the table, so a post listed under "8" still goes out
  // as "1".
  const isOfQuestion = row.from === 'questions' || row.from === 'answers';
  return {
    id: String(row.id),
    content_type: contentTypes[row.from],
    title: row.title,
    content: isOfQuestion ? escaped(wordsOf(row)) : wordsOf(row),
    question_content: row.question,
    question_type: isOfQuestion ? row.type : '',
    ...coverOf(row),
    readtimes: String(row.readings),
    share_times: String(row.shares),
    like: String(row.likes),
    reply: String(row.replies),
    addtime: String(row.added_at),
    updatetime: String(row.updated_at),
    status: '1',
  };
}
