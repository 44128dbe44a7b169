import { randomBytes } from 'node:crypto';
import type { Call, World } from '../../base/call.ts';
import { Refusal } from '../../base/refusal.ts';
import { birthOf } from './card-words.ts';
import { cardOf, isCertified, isOfAnother, openCard } from './identity-card.ts';

/** Not "/face/": there lie the faces that people write with. */
export const facePath = '/face-check/';
const checkLasts = 900;

/** The address of the page on which the user shows his face. It needs no login. */
export function beginFaceCheck(call: Call): string {
  const card = openCard(call);
  if (!card.name || !card.id_number) {
    throw new Refusal(['请先核对证件信息', '請先核對證件資訊', 'Please check your ID card details first']);
  }
  const key = randomBytes(16).toString('hex');
  call.db.run('DELETE FROM face_checks WHERE begun_at < ?', call.now - checkLasts);
  call.db.insert('face_checks', { key, uid: card.uid, begun_at: call.now });
  return call.origin + facePath + key;
}

/** Whose face is checked there; undefined once it's decided, or too late. */
export const checkedAt = ({ db, now }: World, key: string): number | undefined =>
  db.get<{ uid: number }>('SELECT uid FROM face_checks WHERE key = ? AND begun_at > ?', key, now() - checkLasts)?.uid;

/** What the verification service has decided, once for all that the user has begun. */
export function settleFaceCheck({ db }: Pick<Call, 'db'>, uid: number, hasPassed: boolean): void {
  db.transaction(() => {
    db.run('DELETE FROM face_checks WHERE uid = ?', uid);
    const card = cardOf(db, uid);
    if (!card || isCertified(db, uid)) return;
    // Somebody else may have been certified with this card meanwhile.
    const isHis = hasPassed && !isOfAnother(db, uid, card.id_number);
    db.run('UPDATE identity_cards SET status = ? WHERE uid = ?', isHis ? '1' : '2', uid);
    if (!isHis) return;
    db.run('UPDATE identity_cards SET face_image = NULL, back_image = NULL, photo_key = NULL WHERE uid = ?', uid);
    db.run(
      `UPDATE users SET is_real_name = '1', born_at = COALESCE(?, born_at) WHERE uid = ?`,
      birthOf(card.id_number) ?? null,
      uid,
    );
  });
}
