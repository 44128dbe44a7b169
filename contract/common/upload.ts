import { operation, text } from '../define.ts';
import type { CardReading } from '../members/identity_card.ts';

/** The public address of the file is `domain` followed by `url`. */
export interface UploadedFile {
  domain: string;
  url: string;
  original_filename: string;
  ext_name: string;
}

/** What could be read on the photo of a bank card; "" for what couldn't. */
export interface BankCardRecognition {
  /** Of the photo, for the confirmation. */
  id: string;
  image: string;
  card_number: string;
  bank_name: string;
}

/** Uploads travel as multipart forms; `members` names the files each of them takes. */
export const uploads = {
  'common/upload/file': { members: ['file'] },
  'common/upload/identity_card': { members: ['face_image', 'back_image'] },
  'common/upload/bank_card': { members: ['image'] },
} as const;

export interface UploadData {
  'common/upload/file': UploadedFile;
  'common/upload/identity_card': CardReading;
  'common/upload/bank_card': BankCardRecognition;
}

export const faceVerify = {
  'common/upload/face_verify': operation<{ turn_to_url: string }>()({ a_time: text, z_time: text, MetaInfo: text }),
};
