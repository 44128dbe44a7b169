/*
 * Answers for the audio reports: the columns with their first few, a page of one column, a single
 * report, and the counting of plays. Lists go through `idsOf`, which sets the order, and then
 * `rowsOf`, which reads the rows for those ids and keeps it. A single report takes the second step
 * alone, so `rowsOf` checks the time again.
 */
import type { broadcast, BroadcastItem } from '../../contract/edu/broadcast.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { namesIn } from '../base/names.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isFollowed, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';

/** Of each column in the answer with all of them. */
const shownFirst = 5;

const columnNames = namesIn(`
早安财经 | 早安財經 | Good morning, markets
外汇三分钟 | 外匯三分鐘 | Three minutes of forex
商品晚报 | 商品晚報 | Commodities tonight
`);

/**
 * `isFollowed` comes from SQL as a number, and 0 means no.
 */
interface ReportRow extends PersonRow {
  id: number;
  title: string;
  content: string;
  image: string;
  audio: string;
  plays: number;
  likes: number;
  added_at: number;
  isFollowed: number;
}

/**
 * Newest first. The id decides between reports of the same second, so pages don't shift. Reports
 * dated later than now are left out.
 */
const idsOf = ({ db, now }: Call, columnId: number) =>
  db
    .all<{ id: number }>(
      'SELECT id FROM broadcasts WHERE column_id = ? AND added_at <= ? ORDER BY added_at DESC, id DESC',
      columnId,
      now,
    )
    .map(({ id }) => id);

function rowsOf(call: Call, ids: readonly number[]): ReportRow[] {
  // The inner JOIN drops a report whose user doesn't exist. The values must keep their places,
  // since ?2 and ?3 are named by number and the viewer comes before them.
  const rows = call.db.all<ReportRow>(
    `SELECT b.*, ${personColumns}, ${isFollowed('b.uid')} AS isFollowed
     FROM broadcasts b JOIN users u USING (uid) WHERE b.id IN (SELECT value FROM json_each(?2)) AND b.added_at <= ?3`,
    viewerOf(call),
    JSON.stringify(ids),
    call.now,
  );
  return inOrder(ids, rows, ({ id }) => id);
}

const recordOf = (row: ReportRow): BroadcastItem => ({
  id: String(row.id),
  title: row.title,
  content: row.content,
  image: row.image,
  source_url: row.audio,
  play_times: String(row.plays),
  addtime: String(row.added_at),
});

export const broadcastHandlers: HandlersOf<typeof broadcast> = {
  'edu/broadcast/getColumn': (_, call) =>
    call.db
      .all<{ id: number; name: string }>('SELECT id, name FROM broadcast_columns ORDER BY id')
      .map(({ id, name }) => ({
        column_id: String(id),
        column_name: columnNames.in(call.language, name),
        list: rowsOf(call, idsOf(call, id).slice(0, shownFirst)).map(recordOf),
      })),

  'edu/broadcast/search': (query, call) =>
    rowsOf(
      call,
      pageOf(call, 'reports', query, () => idsOf(call, query.column_id)),
    ).map(recordOf),

  'edu/broadcast/info': ({ id }, call) => {
    const [row] = rowsOf(call, [id]);
    // A report whose time hasn't come is refused just like an unknown id, as `rowsOf` returns
    // neither.
    if (!row) throw new Refusal(['播报不存在', '播報不存在', "This report doesn't exist"]);
    return {
      ...recordOf(row),
      like_times: String(row.likes),
      teacher_uid: String(row.uid),
      attention_teacher: row.isFollowed ? '1' : '0',
      gid: row.gid,
      exp_level: row.exp_level,
      author_uinfo: personOf(row),
    };
  },

  'edu/broadcast/record': ({ id }, { db, now }) => {
    // Every call adds one play, also when the same person repeats it. An unknown or future id
    // changes no row and still gets null.
    db.run('UPDATE broadcasts SET plays = plays + 1 WHERE id = ? AND added_at <= ?', id, now);
    return null;
  },
};
