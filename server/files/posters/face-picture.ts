import sharp from 'sharp';
import { uploadPath } from '../../base/uploads.ts';
import { drawingAt } from '../drawings.ts';
import { fileIn } from '../send.ts';
import { Shelf } from '../shelf.ts';
import { picturesInTurns } from '../turns.ts';

/** Points of each side: no drawing shows a larger face. */
const side = 376;
const nobody = '/vantorelle/upload/images/default_avatar.png';
const faces = new Shelf(16 * 1024 * 1024, picturesInTurns);

const inside = (type: string, content: Buffer) => `data:image/${type};base64,${content.toString('base64')}`;

/** Somebody's own picture, drawn or uploaded, for the `href` of an image in a drawing. */
export async function facePicture(avatar: string, uploads: string): Promise<string> {
  const file = avatar.startsWith(uploadPath) ? fileIn(uploads, avatar.slice(uploadPath.length)) : undefined;
  const small = () => sharp(file, { autoOrient: true }).resize(side, side).png().toBuffer();
  const photo = file && (await faces.get(file, small).catch(() => undefined));
  return photo ? inside('png', photo) : inside('svg+xml', Buffer.from(drawingAt(avatar) ?? drawingAt(nobody) ?? ''));
}
