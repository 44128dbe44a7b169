/*
 * Handles the upload routes: general files are stored here, while identity cards, bank cards and
 * face checks go on to the modules for members. A general file is first tried as a photo, and its
 * name matters just when it isn't one.
 */
import { randomUUID } from 'node:crypto';
import type { faceVerify, UploadData, UploadedFile } from '../../contract/common/upload.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { keepUpload } from '../base/uploads.ts';
import { photoToKeep } from '../files/photos.ts';
import { takeCardPhoto } from '../members/bank-cards/photos.ts';
import { beginFaceCheck } from '../members/certification/face-check.ts';
import { takeIdentityCard } from '../members/certification/identity-card.ts';

const otherEndings = new Set(['mp4', 'mov', 'webm', 'm4a', 'mp3', 'amr', 'pdf']);

export type UploadRoute = keyof UploadData;
type UploadHandler<R extends UploadRoute> = (files: Record<string, File>, call: Call) => Promise<UploadData[R]>;

const missingFile = () => new Refusal(['没有收到文件', '沒有收到檔案', "The file didn't arrive"]);

/** The ending in its name, where that is one of a file that is kept. */
function namedEnding({ name }: File): string {
  // Takes what follows the last dot, so a.b.MP4 gives mp4. A broken photo.jpg ends up here as well
  // and is refused, since jpg isn't in the set.
  const ending = name.split('.').pop()?.toLowerCase() ?? '';
  if (otherEndings.has(ending)) return ending;
  throw new Refusal(['不支持这种文件', '不支援這種檔案', "This type of file can't be uploaded"]);
}

async function keepFile(file: File | undefined, call: Call): Promise<UploadedFile> {
  // Covers both a missing field and a file of 0 bytes.
  if (!file?.size) throw missingFile();
  const content = Buffer.from(await file.arrayBuffer());
  const photo = await photoToKeep(content);
  const ext_name = photo?.ending ?? namedEnding(file);
  // The size in the name lets the client keep the picture's box before it has loaded.
  const name = `${randomUUID()}${photo ? `-${photo.width}x${photo.height}` : ''}.${ext_name}`;
  // A photo is stored as photoToKeep returns it, perhaps smaller than it was sent; other files
  // keep their bytes.
  const url = keepUpload(call, photo?.content ?? content, name, file.name);
  return { domain: '', url, original_filename: file.name, ext_name };
}

/**
 * The mapped type ties each route to its own result, so a route without a handler doesn't compile.
 */
export const uploadHandlers: { [R in UploadRoute]: UploadHandler<R> } = {
  'common/upload/file': ({ file }, call) => keepFile(file, call),
  'common/upload/identity_card': (photos, call) => takeIdentityCard(call, photos),
  'common/upload/bank_card': ({ image }, call) => takeCardPhoto(call, image),
};

export const faceVerifyHandlers: HandlersOf<typeof faceVerify> = {
  'common/upload/face_verify': (_device, call) => ({ turn_to_url: beginFaceCheck(call) }),
};
