import { randomUUID } from 'node:crypto';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { BankCardRecognition } from '../../../contract/common/upload.ts';
import type { Call, World } from '../../base/call.ts';
import { tooFast } from '../../base/refusal.ts';
import { uploadPath } from '../../base/uploads.ts';
import { cardPhoto } from '../card-photo.ts';
import { bankOf } from './card-number.ts';
import { readCardNumber } from './reading.ts';

export interface Photo {
  id: number;
  name: string;
}

/** Seconds for which an unconfirmed photo is kept, and how many of them somebody may have read meanwhile. */
const kept = { seconds: 1800, photos: 20 };

/** Keeps a photo until its card is bound, under an address that nobody can guess, and reads the number on it. */
export async function takeCardPhoto(call: Call, file: File | undefined): Promise<BankCardRecognition> {
  const { db, now, world } = call;
  const uid = call.user();
  const photo = await cardPhoto(file);
  // Right before it is stored: one card is read after the other, and nobody keeps all others waiting.
  if (db.count('SELECT COUNT(*) FROM bank_card_photos WHERE uid = ?', uid) >= kept.photos) throw tooFast();
  const name = `${randomUUID()}.jpg`;
  mkdirSync(world.uploads, { recursive: true });
  writeFileSync(join(world.uploads, name), photo);
  const id = db.insert('bank_card_photos', { uid, name, taken_at: now });
  const card_number = await readCardNumber(photo);
  return {
    id: String(id),
    image: uploadPath + name,
    card_number: inFours(card_number),
    bank_name: bankOf(card_number),
  };
}

/** As it stands on the card, so that one can compare them. */
const inFours = (number: string) => number.replace(/\d{4}(?=\d)/g, '$& ');

export function dropPhoto({ db, uploads }: Pick<World, 'db' | 'uploads'>, { id, name }: Photo): void {
  db.run('DELETE FROM bank_card_photos WHERE id = ?', id);
  rmSync(join(uploads, name), { force: true });
}

/** Whoever took a photo and went away leaves no picture of his card here. */
export function dropOldPhotos({ db, now, uploads }: Pick<World, 'db' | 'uploads'> & { now: number }): void {
  const photos = db.all<Photo>('SELECT * FROM bank_card_photos WHERE taken_at < ?', now - kept.seconds);
  for (const photo of photos) dropPhoto({ db, uploads }, photo);
}
