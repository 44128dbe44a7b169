import type { CommunityMessage, CommunityMessageType } from '../../../contract/common/message.ts';
import type { Flag } from '../../../contract/define.ts';
import type { Call } from '../../base/call.ts';
import { accountLine } from '../../base/coins/account-line.ts';
import { house } from '../../base/notices.ts';
import { inOrder, pageOf } from '../../base/paging.ts';
import { isUnblocked, type PersonRow, personColumns, personOf } from '../../base/people.ts';
import { escaped } from '../../base/texts.ts';
import { summariesOf } from '../../community/posts/summaries.ts';
import { kindsIn } from './kinds.ts';
import { sentenceOf } from './sentences.ts';

interface NoticeRow extends PersonRow {
  id: number;
  type: CommunityMessageType;
  post_id: number | null;
  comment_id: number | null;
  floor_id: number | null;
  comment: string | null;
  rating: string | null;
  answer_id: number | null;
  group_id: number | null;
  group_name: string | null;
  owner: number | null;
  pay_type: Flag | null;
  words: string;
  coins: number | null;
  /** Whose coins they are, if not those of who did it. */
  about: string | null;
  audit_type: string;
  end_at: number | null;
  read: number;
  sent_at: number;
}

/** The notices "n" that a user has, from people "u" who are still here and whom he hasn't blocked. ?1 is he, ?2 the time. */
const present = `notices n JOIN users u ON u.uid = n.from_uid AND u.closed_at IS NULL
  WHERE n.uid = ?1 AND n.sent_at <= ?2 AND ${isUnblocked('u.uid')}`;

const amongKinds = 'n.type IN (SELECT value FROM json_each(?3))';

/** Unread notices, of all kinds or of those in one list. */
export const unreadNotices = ({ db, now }: Call, uid: number, list?: keyof typeof kindsIn): number =>
  db.count(
    `SELECT COUNT(*) FROM ${present} AND read = 0 AND (?3 IS NULL OR ${amongKinds})`,
    uid,
    now,
    list === undefined ? null : JSON.stringify(kindsIn[list]),
  );

/** Marks one notice of the user, those of one list, or all. */
export function markNotices({ db, now }: Call, uid: number, target: number, list: keyof typeof kindsIn) {
  return db.all<{ id: number }>(
    `UPDATE notices AS n SET read = 1 WHERE uid = ?1 AND read = 0 AND sent_at <= ?2 AND (?4 = 0 OR id = ?4)
       AND (?3 IS NULL OR ${amongKinds}) RETURNING id`,
    uid,
    now,
    list ? JSON.stringify(kindsIn[list]) : null,
    target,
  );
}

interface ListQuery {
  type: keyof typeof kindsIn;
  page: number;
  pageSize: number;
}

/** A page of the user's notices, the newest first. */
export function noticePage(call: Call, query: ListQuery): CommunityMessage[] {
  const { db, now } = call;
  const idsNow = () =>
    db
      .all<{ id: number }>(
        `SELECT n.id FROM ${present} AND ${amongKinds} ORDER BY n.sent_at DESC, n.id DESC`,
        call.user(),
        now,
        JSON.stringify(kindsIn[query.type]),
      )
      .map(({ id }) => id);
  const ids = pageOf(call, 'notices', query, idsNow);
  const rows = db.all<NoticeRow>(
    `SELECT n.*, ${personColumns}, c.floor_id, c.content AS comment, r.comment AS rating, g.name AS group_name,
       g.uid AS owner, g.pay_type, a.nickname AS about
     FROM notices n JOIN users u ON u.uid = n.from_uid LEFT JOIN groups g ON g.id = n.group_id
       LEFT JOIN users a ON a.uid = n.about_uid
       LEFT JOIN comments c ON c.id = n.comment_id AND c.deleted_at IS NULL
       LEFT JOIN group_ratings r ON c.comment_type = 'community_group_rate' AND r.id = c.target_id
     WHERE n.uid = ? AND n.id IN (SELECT value FROM json_each(?))`,
    call.user(),
    JSON.stringify(ids),
  );
  const postOf = summariesOf(
    call,
    rows.map(({ post_id }) => post_id),
  );
  return inOrder(ids, rows, ({ id }) => id).map((row) => {
    const post = postOf(row.post_id);
    return {
      ...headOf(row),
      ...placeOf(row),
      ...wordsOf(row, post.text, call),
      article_image: post.image,
      article_content: post.text,
      group_rate_content: escaped(row.rating ?? ''),
      ...(post.quote && { quote: post.quote }),
    };
  });
}

const idText = (id: number | null) => String(id ?? '');

const headOf = (row: NoticeRow) =>
  ({
    ...personOf(row),
    id: String(row.id),
    type: row.type,
    read: row.read ? '1' : '0',
    addtime: String(row.sent_at),
    sendid: String(row.uid),
    audit_type: row.audit_type as CommunityMessage['audit_type'],
    endtime: String(row.end_at ?? 0),
  }) as const;

/** What a tap on the notice opens. */
const placeOf = (row: NoticeRow) =>
  ({
    article_id: idText(row.post_id),
    answer_id: idText(row.answer_id),
    reply_id: idText(row.comment_id),
    floorid: idText(row.floor_id || row.comment_id),
    group_id: idText(row.group_id),
    group_name: row.group_name ?? '',
    getid: idText(row.owner),
    pay_type: row.pay_type ?? '0',
  }) as const;

/** A circle itself, or the house, is no person to be named. */
function accountOf({ uid, nickname, owner, about, coins }: NoticeRow, { language }: Call): string {
  const isPerson = coins !== null && uid !== owner && uid !== house;
  return accountLine(language, { coins, person: about ?? (isPerson ? nickname : '') });
}

/** The body of a notice, which the client looks for in two members, and what it says of coins beside it. */
function wordsOf(
  row: NoticeRow,
  post: string,
  call: Call,
): Pick<CommunityMessage, 'description' | 'content' | 'account'> {
  const comment = row.comment ?? '';
  const none = { description: '', content: '', account: '' };
  switch (row.type) {
    case 'reward_me':
    case 'payment_back':
      return { ...none, description: escaped(accountLine(call.language, row)) };
    case 'reward_select_my_reply':
      return { ...none, content: escaped(accountLine(call.language, { coins: row.coins, words: comment })) };
    case 'send_article_at_me':
    case 'group_article_notice':
      return { ...none, description: post };
    default:
      return {
        description: escaped(comment),
        content: escaped(sentenceOf(call, row)),
        account: escaped(accountOf(row, call)),
      };
  }
}
