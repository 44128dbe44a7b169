import { plainText } from '../base/texts.ts';

/** Seconds that a look at a link takes. */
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

/** From when on others see what somebody has just written. */
export function publishedFrom(now: number, type: string, content: string): number {
  const text = plainText(type, content);
  if (contacts.some((contact) => contact.test(text))) return never;
  return link.test(text) ? now + reviewTime : now;
}
