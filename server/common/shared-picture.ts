/*
 * Turns a data address into a stored file with a random name. The ending comes from what
 * photoToKeep finds in the bytes, and the type named in the address is dropped.
 */
import { randomUUID } from 'node:crypto';
import type { UploadedFile } from '../../contract/common/upload.ts';
import type { Call } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { countUpload, keepUpload } from '../base/uploads.ts';
import { photoToKeep } from '../files/photos.ts';

const endings = ['png', 'jpg'];
const largest = 16 * 1024 * 1024;

/** Keeps a poster or a card that a phone has drawn. Guests share too. */
export async function keepSharedPicture(dataAddress: string, call: Call): Promise<UploadedFile> {
  // Comes before any check, so that refused pictures count too.
  countUpload(call);
  const content = Buffer.from(dataAddress.replace(/^data:image\/\w+;base64,/, ''), 'base64');
  // Measured after decoding, as base64 text is about a third longer than its bytes.
  if (content.length > largest) throw new Refusal(['图片太大了', '圖片太大了', 'This picture is too large']);
  const picture = await photoToKeep(content);
  if (!picture || !endings.includes(picture.ending))
    throw new Refusal(['只支持 PNG 或 JPEG 图片', '只支援 PNG 或 JPEG 圖片', 'Pictures must be PNG or JPEG']);
  const url = keepUpload(call, picture.content, `${randomUUID()}.${picture.ending}`, 'share');
  return { domain: '', url, original_filename: 'share', ext_name: picture.ending };
}
