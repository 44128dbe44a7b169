/*
 * Keeps one identity card per user on its way to certification: photos come in, their words are
 * corrected by the user, and the face check takes over from there. A new upload replaces the card
 * and ends checks that were begun with the old one. Photos are handed out under random addresses
 * that expire, and are removed after a day. Once the user is certified, uploads and edits are
 * refused.
 */
import { randomBytes } from 'node:crypto';
import type { CardReading, identityCard } from '../../../contract/members/identity_card.ts';
import type { Call, HandlersOf, World } from '../../base/call.ts';
import { day, minute } from '../../base/durations.ts';
import { Refusal } from '../../base/refusal.ts';
import type { Database } from '../../db/database.ts';
import { cardPhoto } from '../card-photo.ts';
import { canBeCardNumber, canBeName, canBeNationality } from './card-words.ts';

/**
 * has_photos is worked out by the query, so that reading a card doesn't load two pictures from the
 * database.
 */
export interface CardRow extends CardReading {
  uid: number;
  status: '0' | '1' | '2';
  taken_at: number;
  has_photos: 0 | 1;
  photo_key: string | null;
  photo_end_at: number;
}

/** Within a day one can go on to the face check; after it the photos are gone. */
const photosStay = day;
const addressEnds = 10 * minute;
const largestPhoto = 10 * 1024 * 1024;

export const cardOf = (db: Database, uid: number): CardRow | undefined =>
  db.get<CardRow>(
    `SELECT uid, name, nationality, id_number, status, taken_at, face_image IS NOT NULL AS has_photos, photo_key, photo_end_at
     FROM identity_cards WHERE uid = ?`,
    uid,
  );

/**
 * Asks the user's row and not the card, whose status is only a step on the way.
 */
export const isCertified = (db: Database, uid: number): boolean =>
  db.get<{ is_real_name: string }>('SELECT is_real_name FROM users WHERE uid = ?', uid)?.is_real_name === '1';

function refuseCertified(call: Call): void {
  if (!isCertified(call.db, call.user())) return;
  throw new Refusal([
    '实名认证已经完成，不能再修改',
    '實名認證已經完成，不能再修改',
    'Your identity is verified and can no longer be changed',
  ]);
}

/** The card that can go on to the face check. */
export function openCard(call: Call): CardRow {
  refuseCertified(call);
  const card = cardOf(call.db, call.user());
  // The age is tested as well as the photos, because they stay in the row until dropOldCardPhotos
  // next runs.
  if (card?.has_photos && call.now - card.taken_at < photosStay) return card;
  throw new Refusal(['请先上传身份证照片', '請先上傳身分證照片', 'Please upload photos of your identity card first']);
}

/** One card certifies one account. */
export const isOfAnother = (db: Database, uid: number, id_number: string): boolean =>
  !!db.get(
    `SELECT 1 FROM identity_cards c JOIN users u USING (uid)
     WHERE id_number = ? AND uid <> ? AND is_real_name = '1' AND closed_at IS NULL`,
    id_number,
    uid,
  );

/** Keeps both photos and reads them. */
export async function takeIdentityCard(call: Call, photos: Record<string, File>): Promise<CardReading> {
  const { db, now } = call;
  const uid = call.user();
  refuseCertified(call);
  // Sizes are tested before any photo is read into memory and decoded.
  for (const { size } of Object.values(photos)) {
    if (size > largestPhoto)
      throw new Refusal(['照片不能超过 10 MB', '照片不能超過 10 MB', 'Photos can be up to 10 MB']);
  }
  // A photo that wasn't sent becomes empty content in cardPhoto and is refused there. Nothing has
  // been written by then, so an earlier card survives a failed upload.
  const [face_image, back_image] = [await cardPhoto(photos.face_image), await cardPhoto(photos.back_image)];
  const read = db.get<CardReading>('SELECT name, nationality, id_number FROM readable_cards WHERE uid = ?', uid);
  // Without a readable card the fields stay empty, and the user has to fill them in before a face
  // check can begin.
  const reading = { name: '', nationality: '', id_number: '', ...read };
  db.transaction(() => {
    // Asked again because a face check may have been settled while the photos were being
    // converted. Without this, the card of a certified user would be replaced.
    refuseCertified(call);
    db.run('DELETE FROM identity_cards WHERE uid = ?', uid);
    db.run('DELETE FROM face_checks WHERE uid = ?', uid);
    db.insert('identity_cards', { uid, ...reading, face_image, back_image, taken_at: now });
  });
  return reading;
}

export const photoPath = '/vantorelle/identity/';

/** The photos of a card for whoever was told their address. */
export function photoAt({ db, now }: World, path: string): Buffer | undefined {
  // The whole path has to match: 32 hexadecimal digits, then which side is wanted. The key is the
  // same for both sides.
  const [, key = '', side] = /^\/vantorelle\/identity\/([\da-f]{32})-(face|back)\.jpg$/.exec(path) ?? [];
  const card = db.get<Record<'face_image' | 'back_image', Uint8Array | null>>(
    'SELECT face_image, back_image FROM identity_cards WHERE photo_key = ? AND photo_end_at > ?',
    key,
    now(),
  );
  const photo = side === 'face' ? card?.face_image : card?.back_image;
  return photo ? Buffer.from(photo) : undefined;
}

/** An address that its phone has just been told is told again, so that it doesn't load the photos anew. */
function keyOfPhotos({ db, now }: Call, card: CardRow): string {
  // An address lasts 600 seconds and is reused while more than 300 remain. Told at 0, it is told
  // again at 240, but at 300 a new key takes its place and the old address stops working.
  if (card.photo_key && card.photo_end_at - now > addressEnds / 2) return card.photo_key;
  const key = randomBytes(16).toString('hex');
  db.run('UPDATE identity_cards SET photo_key = ?, photo_end_at = ? WHERE uid = ?', key, now + addressEnds, card.uid);
  return key;
}

/**
 * The same status_time as for a card whose day is over: in both cases photos have to be uploaded.
 */
const noCard = { name: '', nationality: '', id_number: '', status_time: '1', face_image: '', back_image: '' } as const;

export const identityCardHandlers: HandlersOf<typeof identityCard> = {
  'members/userinfo/get_identity_card': (_body, call) => {
    const card = cardOf(call.db, call.user());
    if (!card) return noCard;
    // Stays empty without photos, and the && below then passes the empty text on instead of
    // building an address.
    const photos = card.has_photos ? photoPath + keyOfPhotos(call, card) : '';
    return {
      name: card.name,
      nationality: card.nationality,
      id_number: card.id_number,
      status_time: call.now - card.taken_at < photosStay ? '0' : '1',
      face_image: photos && `${photos}-face.jpg`,
      back_image: photos && `${photos}-back.jpg`,
    };
  },

  'members/userinfo/edit_identity_card': (typed, call) => {
    const { db } = call;
    const card = openCard(call);
    const [name, nationality] = [typed.name.trim(), typed.nationality.trim()];
    // Brings the number into one form before it is tested, compared and stored, so that spaces or
    // a small x can't make one card look like two.
    const id_number = typed.id_number.replace(/\s/g, '').toUpperCase();
    if (!name || !nationality || !id_number) {
      throw new Refusal([
        '请把姓名、国籍和证件号码填写完整',
        '請把姓名、國籍和證件號碼填寫完整',
        'Please fill in your name, nationality and card number',
      ]);
    }
    if (!canBeName(name) || !canBeNationality(nationality) || !canBeCardNumber(id_number, call.now)) {
      throw new Refusal([
        '姓名、国籍或证件号码有误，请对照证件修改',
        '姓名、國籍或證件號碼有誤，請對照證件修改',
        "Your name, nationality or card number can't be right. Please check your ID card",
      ]);
    }
    // Only accounts that are certified and not closed stand in the way. settleFaceCheck asks
    // again, since another account may be certified in between.
    if (isOfAnother(db, card.uid, id_number)) {
      throw new Refusal([
        '这个证件已经认证了另一个账号',
        '這個證件已經認證了另一個帳號',
        'This ID card has already verified another account',
      ]);
    }
    const isSame = name === card.name && nationality === card.nationality && id_number === card.id_number;
    // A face is checked against what the card said when the check began.
    if (!isSame) db.run('DELETE FROM face_checks WHERE uid = ?', card.uid);
    // The status returns to '0' even if nothing was changed, so a card that failed its face check
    // can be tried again.
    db.run(
      `UPDATE identity_cards SET name = ?, nationality = ?, id_number = ?, status = '0' WHERE uid = ?`,
      name,
      nationality,
      id_number,
      card.uid,
    );
    return null;
  },
};

/** Whoever didn't go on leaves no picture of his card here. */
export function dropOldCardPhotos({ db, now }: Pick<World, 'db'> & { now: number }): void {
  // The row itself stays with its name, nationality and number; only the pictures and their
  // address go.
  db.run(
    `UPDATE identity_cards SET face_image = NULL, back_image = NULL, photo_key = NULL
     WHERE taken_at < ? AND face_image IS NOT NULL`,
    now - photosStay,
  );
}
