import { Refusal } from './refusal.ts';

/** For operations that are being written. */
export const soon = (): never => {
  throw new Refusal(['即将开放', '即將開放', 'Coming soon']);
};
