import { operation } from '../define.ts';

/** The key rate of a central bank. All texts; times are "yyyy-MM-dd HH:mm:ss" or "". */
export interface CentralBankRate {
  id: string;
  CENTRAL_BANK: string;
  /** Name of the rate. */
  LILVNAME: string;
  /** What it is now, and since when. */
  PREVIOUS_PRICE: string;
  PUBLISH_TIME: string;
  /** The latest change in basis points, and when it was decided. */
  ACTUAL_PRICE: string;
  LAST_PUBLISH_TIME: string;
  RECORD_HIGH: string;
  HIGH_TIME: string;
  RECORD_LOW: string;
  LOW_TIME: string;
  /** What is expected of the next decision, and when that is due. */
  NEXT_SURVEY_PRICE: string;
  NEXT_PUBLISH_TIME: string;
  CPI: string;
}

export const centralbank = {
  'news/centralbank/get': operation<CentralBankRate[]>()({}),
};
