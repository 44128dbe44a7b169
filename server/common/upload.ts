import { randomUUID } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import type { faceVerify, UploadData, UploadedFile } from '../../contract/common/upload.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { pictureEndings, refuseManyUploads, uploadPath } from '../base/uploads.ts';
import { kept } from '../files/process.ts';
import { takeCardPhoto } from '../members/bank-cards/photos.ts';
import { beginFaceCheck } from '../members/certification/face-check.ts';
import { takeIdentityCard } from '../members/certification/identity-card.ts';

const otherEndings = new Set(['mp4', 'mov', 'webm', 'm4a', 'mp3', 'amr', 'pdf']);

export type UploadRoute = keyof UploadData;
type UploadHandler<R extends UploadRoute> = (files: Record<string, File>, call: Call) => Promise<UploadData[R]>;

const missingFile = () => new Refusal(['没有收到文件', '沒有收到檔案', "The file didn't arrive"]);

/** The ending that the content deserves, whatever the file is called, and a picture's size. */
async function kindOf(file: File, content: Buffer): Promise<{ ending: string; size: string }> {
  const { format, autoOrient } = await sharp(content)
    .metadata()
    .catch(() => ({ format: '', autoOrient: undefined }));
  const named = file.name.split('.').pop()?.toLowerCase() ?? '';
  const ending = pictureEndings[format ?? ''] ?? (otherEndings.has(named) ? named : undefined);
  if (!ending) throw new Refusal(['不支持这种文件', '不支援這種檔案', "This type of file can't be uploaded"]);
  return { ending, size: autoOrient ? `-${autoOrient.width}x${autoOrient.height}` : '' };
}

/** Keeps a file under a name of our own. */
async function keepFile(file: File | undefined, call: Call): Promise<UploadedFile> {
  if (!file?.size) throw missingFile();
  const content = await kept(Buffer.from(await file.arrayBuffer()));
  const { ending: ext_name, size } = await kindOf(file, content);
  // The size in the name lets the client keep the picture's box before it has loaded.
  const name = `${randomUUID()}${size}.${ext_name}`;
  refuseManyUploads(call);
  mkdirSync(call.world.uploads, { recursive: true });
  writeFileSync(join(call.world.uploads, name), content);
  call.db.insert('uploads', { name, uid: call.user(), original_name: file.name, uploaded_at: call.now });
  return { domain: '', url: uploadPath + name, original_filename: file.name, ext_name };
}

export const uploadHandlers: { [R in UploadRoute]: UploadHandler<R> } = {
  'common/upload/file': ({ file }, call) => keepFile(file, call),
  'common/upload/identity_card': (photos, call) => takeIdentityCard(call, photos),
  'common/upload/bank_card': ({ image }, call) => takeCardPhoto(call, image),
};

export const faceVerifyHandlers: HandlersOf<typeof faceVerify> = {
  'common/upload/face_verify': (_device, call) => ({ turn_to_url: beginFaceCheck(call) }),
};
