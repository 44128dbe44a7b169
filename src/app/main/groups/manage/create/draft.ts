import { type Fees, noFees } from '../../../../components/groups/manage/fees';
import { storage } from '../../../../utils/storage';

/** A circle in the making, from the first page to the last. */
export interface GroupCreateDraft {
  /** Names it for the server, see `sendOnce`. */
  work: string;
  name: string;
  description: string;
  topic_type: string;
  cover: string;
  /** What the last page shows: words of the language in which it was begun. */
  privacy_type: string;
  payvalue: string;
  group_size: string;
  questions: string[];
  payNumber: string;
  /** The last page that was finished. */
  index: string;
  pay_type: 0 | 1;
  /** Typed on the last page. */
  fees: Fees;
  isPrivate: boolean;
}

export const emptyDraft = { name: '', description: '', topic_type: '', cover: '', group_size: '', payNumber: '' };

export function readDraft(): GroupCreateDraft | undefined {
  try {
    const draft = JSON.parse(storage.read('create_group_info')) as Partial<GroupCreateDraft> | null;
    const known = {
      ...emptyDraft,
      work: '',
      questions: ['', '', ''],
      fees: noFees,
      isPrivate: false,
      pay_type: 0,
    } as const;
    return draft?.index ? ({ ...known, ...draft } as GroupCreateDraft) : undefined;
  } catch {
    return undefined;
  }
}

/** All that was typed of one that was begun. */
export function begunWords(): Partial<GroupCreateDraft> {
  const draft = readDraft();
  if (!draft) return {};
  const { work, name, description, cover, topic_type, questions, fees, isPrivate } = draft;
  return { work, name, description, cover, topic_type, questions, fees, isPrivate };
}

/** Reads it anew: what another page owns stays as that left it. */
export function changeDraft(members: Partial<GroupCreateDraft>): void {
  const draft = readDraft();
  if (draft) storage.write('create_group_info', JSON.stringify({ ...draft, ...members }));
}
