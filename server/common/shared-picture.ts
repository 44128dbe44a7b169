import { randomUUID } from 'node:crypto';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import type { UploadedFile } from '../../contract/common/upload.ts';
import type { Call } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { refuseManyUploads, uploadPath } from '../base/uploads.ts';
import { kept } from '../files/process.ts';

const endings: Record<string, string> = { png: 'png', jpeg: 'jpg' };
const largest = 16 * 1024 * 1024;
/** Pictures of guests make room for one another. What one of them posts later is his then. */
const keptOfGuests = 500;

const formatOf = async (content: Buffer): Promise<string> => (await sharp(content).metadata()).format;

/** Keeps a poster or a card that a phone has drawn. Guests share too. */
export async function keepSharedPicture(dataAddress: string, call: Call): Promise<UploadedFile> {
  const content = Buffer.from(dataAddress.replace(/^data:image\/\w+;base64,/, ''), 'base64');
  if (content.length > largest) throw new Refusal(['图片太大了', '圖片太大了', 'This picture is too large']);
  const ext_name = endings[await formatOf(content).catch(() => '')];
  if (!ext_name)
    throw new Refusal(['只支持 PNG 或 JPEG 图片', '只支援 PNG 或 JPEG 圖片', 'Pictures must be PNG or JPEG']);
  const name = `${randomUUID()}.${ext_name}`;
  const picture = await kept(content);
  refuseManyUploads(call);
  mkdirSync(call.world.uploads, { recursive: true });
  writeFileSync(join(call.world.uploads, name), picture);
  call.db.insert('uploads', { name, uid: call.viewer ?? null, original_name: 'share', uploaded_at: call.now });
  if (call.viewer === undefined) dropOldest(call);
  return { domain: '', url: uploadPath + name, original_filename: 'share', ext_name };
}

function dropOldest({ db, world }: Call): void {
  const dropped = db.all<{ name: string }>(
    'SELECT name FROM uploads WHERE uid IS NULL ORDER BY uploaded_at DESC, rowid DESC LIMIT -1 OFFSET ?',
    keptOfGuests,
  );
  for (const { name } of dropped) {
    db.run('DELETE FROM uploads WHERE name = ?', name);
    rmSync(join(world.uploads, name), { force: true });
  }
}
