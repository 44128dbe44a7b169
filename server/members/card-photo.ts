import sharp from 'sharp';
import { Refusal } from '../base/refusal.ts';
import { photoEnding } from '../files/photos.ts';
import { picturesInTurns } from '../files/turns.ts';

/** Pixels; larger than any screen shows it. */
const largest = { width: 1600, height: 1600, fit: 'inside', withoutEnlargement: true } as const;

/** The upright photo of a card, without what the camera wrote into it. */
export async function cardPhoto(file: File | undefined): Promise<Buffer> {
  const content = Buffer.from(await (file ?? new Blob()).arrayBuffer());
  const draw = () => sharp(content).autoOrient().resize(largest).jpeg({ quality: 88 }).toBuffer();
  const photo = photoEnding(content) && (await picturesInTurns(draw).catch(() => undefined));
  if (photo) return photo;
  throw new Refusal(['这不是一张图片', '這不是一張圖片', "This isn't a picture"]);
}
