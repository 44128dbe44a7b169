import sharp from 'sharp';
import { Refusal } from '../base/refusal.ts';
import { photoEnding, withPhoto } from '../files/photos.ts';

/** Pixels; larger than any screen shows it. */
const largest = { width: 1600, height: 1600, fit: 'inside', withoutEnlargement: true } as const;

/** The upright photo of a card, without what the camera wrote into it. */
export async function cardPhoto(file: File | undefined): Promise<Buffer> {
  const content = Buffer.from(await (file ?? new Blob()).arrayBuffer());
  if (!photoEnding(content)) throw new Refusal(['这不是一张图片', '這不是一張圖片', "This isn't a picture"]);
  return withPhoto(content, () => sharp(content).autoOrient().resize(largest).jpeg({ quality: 88 }).toBuffer());
}
