import type { Call } from '../../base/call.ts';
import { coinReason } from '../../base/coins/coin-reasons.ts';
import { kindOf } from '../../base/kinds.ts';
import { type Message, textIn } from '../../base/refusal.ts';
import { goodsName } from '../../base/rewards/goods.ts';
import { withTitle } from '../../base/texts.ts';

const nameOf = ({ db }: Call, sql: string, id: number) => db.get<{ name: string }>(sql, id)?.name;

/** The title of what coins were paid for, as plain text; "" where it's gone or there is none. */
export function paidTitle(call: Call, reason: string, subject: string): string {
  const { about } = coinReason(reason);
  const id = Number(subject);
  if (!about || !id) return '';
  if (about === 'group') return nameOf(call, 'SELECT name FROM groups WHERE id = ?', id) ?? '';
  if (about === 'contest') return nameOf(call, 'SELECT title AS name FROM contests WHERE id = ?', id) ?? '';
  if (about !== 'goods') {
    const kind = kindOf(call, about);
    // Whoever has paid or was paid knows what for, also when it's deleted.
    if (!kind) return '';
    return (
      kind.quote?.(call, id)?.title ?? nameOf(call, `SELECT title AS name FROM ${kind.table} WHERE id = ?`, id) ?? ''
    );
  }
  return goodsName(call, id);
}

interface Move {
  reason: string;
  subject: string;
  /** Of a membership that goes on, perhaps by itself: nobody shall take it for a second one. */
  isRenewal: number;
}

const renewal: Message = ['续费圈子', '續費圈子', 'Membership renewal'];

/** What a move of coins was: "打赏《降息之后谁在买长债》". */
export function moveWords(call: Call, { reason, subject, isRenewal }: Move): string {
  const words = textIn(call.language, isRenewal ? renewal : coinReason(reason).words);
  return withTitle(call.language, words, paidTitle(call, reason, subject));
}
