import type { CoinMove } from '../../../contract/sockets/main.ts';
import type { Call } from '../call.ts';

const latest = 'SELECT reason, subject FROM coin_moves WHERE ?1 IN (from_uid, to_uid) ORDER BY id DESC LIMIT 1';

/**
 * Answers a request. When it has moved coins of whoever asks, his other phones hear what for: they show what is his now, and
 * stop asking for its price.
 */
export async function tellingOtherPhones<Answer>(
  { db, viewer, sockets, installId: install_id }: Call,
  answer: () => Answer | Promise<Answer>,
): Promise<Answer> {
  if (viewer === undefined) return answer();
  const coins = () => db.count('SELECT coins FROM users WHERE uid = ?', viewer);
  const before = coins();
  const answered = await answer();
  const move = coins() === before ? undefined : db.get<CoinMove>(latest, viewer);
  if (move) sockets.send(viewer, { action: 'purse-changed', install_id, ...move });
  return answered;
}
