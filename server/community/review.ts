import { plainText } from '../base/texts.ts';

/** Seconds that a look at a post takes. */
const reviewTime = 120;
/** Seconds since 1970 that are never reached: the year 9999. */
export const never = 253_370_764_800;

const link = /https?:\/\/|\bwww\.|\b[\w-]+\.(?:com|cn|net|org|info|io|me|cc|top|vip|xyz)\b/i;

/** What the rules of the community don't want in public. */
const contacts = [
  // A phone number.
  /(?<!\d)(?:\+?86[- ]?)?1[3-9]\d[- ]?\d{4}[- ]?\d{4}(?!\d)/,
  /(?:qq|扣扣|群号)[群号码是加：:\s]*\d{5,}/i,
  /(?:微信|薇信|v信|vx|wechat|weixin)(?:号|群|是|[：:\s])*(?=[\w-]*\d)[\w-]{5,}/i,
  /(?:加我?|\+)\s*(?:微信|薇信|v信|vx|wechat|qq)/i,
  /扫.{0,6}二维码/,
];

/** From when on others see what somebody has just written, and until when it is looked at. */
export function reviewed(now: number, type: string, content: string) {
  const text = plainText(type, content);
  const review_end_at = now + reviewTime;
  if (contacts.some((contact) => contact.test(text))) return { published_at: never, review_end_at };
  return link.test(text) ? { published_at: review_end_at, review_end_at } : { published_at: now, review_end_at: null };
}
