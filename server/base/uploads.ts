import type { Call } from './call.ts';
import { Refusal, tooFast } from './refusal.ts';

const picturePath = '/vantorelle/';
export const uploadPath = `${picturePath}upload/user/`;
/** By the format that the content has. */
export const pictureEndings: Record<string, string> = { jpeg: 'jpg', png: 'png', webp: 'webp', gif: 'gif' };

const most = { files: 100, seconds: 600 };

/** Nobody fills the disk. Right before a file is stored: others of the same moment have arrived by then. */
export function refuseManyUploads({ db, now, viewer }: Call): void {
  const since = now - most.seconds;
  const lately = db.count('SELECT COUNT(*) FROM uploads WHERE uid = ? AND uploaded_at > ?', viewer ?? null, since);
  if (lately >= most.files) throw tooFast();
}

/** Whether the server gave this address to the user when he uploaded such a file; nothing of others, nor from elsewhere. */
function isOwnUpload(call: Call, address: string, endings: readonly string[]): boolean {
  const name = address.startsWith(uploadPath) ? address.slice(uploadPath.length) : '';
  const isOwn = call.db.get('SELECT 1 FROM uploads WHERE name = ? AND uid = ?', name, call.user());
  return !!isOwn && endings.includes(name.split('.').pop() ?? '');
}

/** The address of a picture that the user has uploaded himself. */
export function ownPicture(call: Call, address: string): string {
  if (isOwnUpload(call, address, Object.values(pictureEndings))) return address;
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
