import { Subject } from 'rxjs';
import { listening } from '../../utils/listening';
import { whenStoredElsewhere } from '../../utils/other-windows';
import { storage } from '../../utils/storage';

/** Whom a paid question goes to. */
export interface QaInvitedAnswerer {
  uid: string;
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  /** About himself. */
  content: string;
  /** Gold coins for one question. */
  dianquan: number;
}

/** To read somebody's answer. */
export interface SitInOrder {
  type: 0;
  title: string;
  dianquan: number;
  question_id: string;
}

/** To ask somebody. */
export interface QuestionOrder {
  type: 1;
  invitedInfo: QaInvitedAnswerer;
  params: {
    content: string;
    /** HTML. */
    description: string;
    type: boolean;
    is_anonymous: boolean;
    is_visit: boolean;
    invited_uid: string;
  };
  /** The form that it was written in, and what is being done with it: see `KeptForm`. */
  form: string;
  work: string;
}

export type QaPayInfo = SitInOrder | QuestionOrder;

const paid = new Subject<QaPayInfo>();

/** What is paid for on the next page. It stays until that has worked. */
export const payInfo = {
  read: (): QaPayInfo | undefined => {
    const text = storage.read('payInfo');
    try {
      return text ? (JSON.parse(text) as QaPayInfo) : undefined;
    } catch {
      return undefined;
    }
  },
  write: (info: QaPayInfo): void => void storage.write('payInfo', JSON.stringify(info)),
  settle: (info: QaPayInfo): void => {
    storage.write('payInfo', '');
    paid.next(info);
  },
};

/** Reacts when an order was paid, here or in another window. */
export function whenPaid(react: (order: QaPayInfo) => void): void {
  listening()(paid, react);
  whenStoredElsewhere('payInfo', (before, now) => before && !now && react(JSON.parse(before) as QaPayInfo));
}
