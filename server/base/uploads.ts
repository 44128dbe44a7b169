import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { photoEndings } from '../files/photos.ts';
import type { Call } from './call.ts';
import { Refusal, tooFast } from './refusal.ts';

const picturePath = '/vantorelle/';
export const uploadPath = `${picturePath}upload/user/`;
const most = { files: 100, seconds: 600 };
/** A guest's pictures make room for one another. What he posts later is his then. */
const keptOfGuest = 500;

/** Keeps a file of a user, or a picture of a guest, under that name, and gives its address. */
export function keepUpload(call: Call, content: Buffer, name: string, original_name: string): string {
  const { db, now, viewer, world } = call;
  const sender = senderOf(call);
  mkdirSync(world.uploads, { recursive: true });
  writeFileSync(join(world.uploads, name), content);
  db.insert('uploads', { name, uid: viewer ?? null, sender, original_name, uploaded_at: now });
  if (viewer === undefined) dropOldest(call, sender);
  return uploadPath + name;
}

/** The user, or the place of a guest in the network. */
export const senderOf = ({ viewer, address }: Call): string => (viewer === undefined ? address : String(viewer));

/**
 * Nobody fills the disk, or keeps the server busy with photos that it refuses: a file counts before anything is done with
 * it.
 */
export function countUpload(call: Call): void {
  const { db, now } = call;
  const sender = senderOf(call);
  db.run('DELETE FROM sent_files WHERE sent_at <= ?', now - most.seconds);
  if (db.count('SELECT COUNT(*) FROM sent_files WHERE sender = ?', sender) >= most.files) throw tooFast();
  db.insert('sent_files', { sender, sent_at: now });
}

function dropOldest({ db, world }: Call, guest: string): void {
  const dropped = db.all<{ name: string }>(
    'SELECT name FROM uploads WHERE sender = ? AND uid IS NULL ORDER BY uploaded_at DESC, rowid DESC LIMIT -1 OFFSET ?',
    guest,
    keptOfGuest,
  );
  for (const { name } of dropped) {
    db.run('DELETE FROM uploads WHERE name = ?', name);
    rmSync(join(world.uploads, name), { force: true });
  }
}

/** Whether the server gave this address to the user when he uploaded such a file; nothing of others, nor from elsewhere. */
function isOwnUpload(call: Call, address: string, endings: readonly string[]): boolean {
  const name = address.startsWith(uploadPath) ? address.slice(uploadPath.length) : '';
  const isOwn = call.db.get('SELECT 1 FROM uploads WHERE name = ? AND uid = ?', name, call.user());
  return !!isOwn && endings.includes(name.split('.').pop() ?? '');
}

/** The address of a picture that the user has uploaded himself. */
export function ownPicture(call: Call, address: string): string {
  if (isOwnUpload(call, address, photoEndings)) return address;
  throw notUploaded();
}

/**
 * The picture that a post shows: one's own, or another of this server that one has shared. Kept as a path it leads here,
 * whatever the address looked like: a server elsewhere would learn the address of every phone that shows the post.
 */
export function pictureHere(call: Call, address: string): string {
  const picture = URL.parse(address, 'http://here');
  const isHere = picture && ['here', URL.parse(call.origin)?.host].includes(picture.host);
  if (!isHere || !picture.pathname.startsWith(picturePath)) throw notUploaded();
  // What a guest has drawn belongs to him now, and stays.
  const name = picture.pathname.slice(uploadPath.length);
  call.db.run('UPDATE uploads SET uid = ? WHERE name = ? AND uid IS NULL', call.user(), name);
  return picture.pathname;
}

const notUploaded = () => new Refusal(['请先上传图片', '請先上傳圖片', 'Please upload the picture first']);

/** The same for what he has recorded. */
export function ownClip(call: Call, address: string): string {
  if (isOwnUpload(call, address, ['mp3', 'm4a', 'mp4', 'webm'])) return address;
  throw new Refusal(['请先上传录音', '請先上傳錄音', 'Please upload the recording first']);
}

/** One of the pictures that come with the client for live rooms. */
export const composerPicture = (address: string): string | undefined =>
  /\/face\/TZ\/(?:[1-9]|1\d|20)\.png$/.exec(address)?.[0];
