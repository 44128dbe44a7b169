import type { CircleEvent, CommunityMessageType, MemberMeasure } from '../../contract/common/message.ts';
import type { Call } from './call.ts';
import { isThereFor } from './post-row.ts';

interface NewNotice {
  type: CommunityMessageType;
  to: number;
  /** Who did it; for what happens in a group, who runs it. */
  from: number;
  /** What it is about. A notice shows as much of it as its reader may see. */
  post_id?: number;
  comment_id?: number;
  group_id?: number;
  answer_id?: number;
  /** What no other table has, such as the words of a tip. As typed. */
  words?: string;
  /** Gold coins that came to who is told, or to his circle; below 0 what went away. */
  coins?: number;
  /** Whose coins they are, where somebody else moved them. */
  about_uid?: number;
  /** The measure that the kinds "administrator_ban_me" and "8" tell of, and until when. */
  audit_type?: MemberMeasure | CircleEvent;
  end_at?: number;
}

/** The house itself, in whose name its notices come. */
export const house = 1601;

type Teller = Pick<Call, 'db' | 'now'> & Partial<Pick<Call, 'sockets'>>;

/**
 * Tells somebody what another one has done; the only function that makes notices. None for one's own doings, from
 * people whom he has blocked, or about a post that is closed to him; that of a scheduled post comes with the post. A
 * comment tells nobody twice, so who is answered comes before who is mentioned. Following again renews the old notice.
 */
export function notify({ db, now, sockets }: Teller, notice: NewNotice): void {
  const { type, to, from, post_id, comment_id } = notice;
  if (to === from) return;
  const isDeaf = db.get(
    `SELECT 1 FROM users WHERE uid = ?1 AND closed_at IS NOT NULL
     UNION ALL SELECT 1 FROM blocks WHERE uid = ?1 AND blocked_uid = ?2
     UNION ALL SELECT 1 FROM notices WHERE uid = ?1 AND from_uid = ?2 AND comment_id = ?3`,
    to,
    from,
    comment_id ?? null,
  );
  if (isDeaf) return;
  const sent_at = post_id === undefined ? now : visibleFrom({ db, now }, post_id, to);
  if (sent_at === undefined) return;
  if (type === 'attention_me')
    db.run('DELETE FROM notices WHERE uid = ? AND type = ? AND from_uid = ?', to, type, from);
  const { to: uid, from: from_uid, ...rest } = notice;
  const isThere = sent_at <= now;
  db.insert('notices', { ...rest, uid, from_uid, sent_at, is_told: isThere ? 1 : 0 });
  if (isThere && sockets) tellPhones(sockets, to, rest.group_id);
}

/** They show what it is about anew. */
const tellPhones = (sockets: Call['sockets'], uid: number, groupId: number | null = null) =>
  sockets.send(uid, { action: 'community-notice', group_id: String(groupId ?? '') });

/** Tells of the notices that have come with their posts. */
export function tellAppeared({ db, now, sockets }: Required<Teller>): void {
  const appeared = db.all<{ uid: number; group_id: number | null }>(
    'UPDATE notices SET is_told = 1 WHERE is_told = 0 AND sent_at <= ? RETURNING uid, group_id',
    now,
  );
  for (const { uid, group_id } of appeared) tellPhones(sockets, uid, group_id);
}

/** From when on this user sees the post: now, or when it is published. */
function visibleFrom({ db, now }: Pick<Call, 'db' | 'now'>, postId: number, uid: number): number | undefined {
  const published = 'MAX(p.published_at, ?2)';
  return db.get<{ sent_at: number }>(
    `SELECT ${published} AS sent_at FROM posts p JOIN users u USING (uid) WHERE p.id = ?3 AND ${isThereFor('?1', published)}`,
    uid,
    now,
    postId,
  )?.sent_at;
}
