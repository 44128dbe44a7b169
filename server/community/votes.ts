import type { VoteOption } from '../../contract/community/article.ts';
import type { Call } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';

/** What a vote belongs to. */
type Kind = 'post' | 'topic';

export interface Votes {
  options: (id: number) => VoteOption[];
  /** The option that the viewer chose; "0" before he has voted. */
  voted: (id: number) => string;
}

/** The votes of several posts or topics. */
export function votesOf(call: Call, kind: Kind, ids: readonly number[]): Votes {
  const options = call.db.all<{ target_id: number; id: number; content: string; votes: number }>(
    `SELECT o.target_id, o.id, o.content, COUNT(v.uid) AS votes
     FROM vote_options o LEFT JOIN votes v ON v.kind = o.kind AND v.target_id = o.target_id AND v.option_id = o.id
     WHERE o.kind = ? AND o.target_id IN (SELECT value FROM json_each(?)) GROUP BY o.id ORDER BY o.id`,
    kind,
    JSON.stringify(ids),
  );
  const own = call.db.all<{ target_id: number; option_id: number }>(
    `SELECT target_id, option_id FROM votes
     WHERE kind = ? AND target_id IN (SELECT value FROM json_each(?)) AND uid = ?`,
    kind,
    JSON.stringify(ids),
    call.viewer ?? 0,
  );
  return {
    options: (id) =>
      options
        .filter(({ target_id }) => target_id === id)
        .map((option) => ({ id: String(option.id), content: option.content, value: String(option.votes) })),
    voted: (id) => String(own.find(({ target_id }) => target_id === id)?.option_id ?? 0),
  };
}

/** Counts one vote of this user, and gives the new counts. */
export function vote(call: Call, kind: Kind, id: number, option_id: number, endsAt: number | null) {
  const uid = call.user();
  if (endsAt && endsAt <= call.now) throw new Refusal(['投票已结束', '投票已結束', 'This poll has ended']);
  if (!call.db.get('SELECT 1 FROM vote_options WHERE id = ? AND kind = ? AND target_id = ?', option_id, kind, id)) {
    throw new Refusal(['没有这个选项', '沒有這個選項', "This option doesn't exist"]);
  }
  const { changes } = call.db.run(
    'INSERT OR IGNORE INTO votes (kind, target_id, uid, option_id, voted_at) VALUES (?, ?, ?, ?, ?)',
    kind,
    id,
    uid,
    option_id,
    call.now,
  );
  const votes = votesOf(call, kind, [id]);
  const result = { voted: votes.voted(id), voteoption: votes.options(id) };
  // The answer to the first request may have got lost. Who has chosen otherwise on another phone sees how.
  if (!changes && result.voted !== String(option_id)) {
    throw new Refusal(['你已经投过票了', '你已經投過票了', "You've already voted"], '01', result);
  }
  return result;
}
