/*
 * Turns the stored reason and subject of a gain into words in the reader's language. The reason
 * decides how the subject is read: as a date for `make_up`, a user's id for `invitation`, an
 * order's id for `goods`. For other reasons it is ignored.
 */
import type { Call } from '../call.ts';
import { type Message, textIn } from '../refusal.ts';
import { withTitle } from '../texts.ts';
import { userRow } from '../users.ts';
import { type DeedName, deedNamed, deeds } from './deed-table.ts';
import { goodsName } from './goods.ts';

/** What points and experience came from, beside the deeds. */
const others: Record<string, Message> = {
  birthday: ['生日奖励', '生日獎勵', 'Birthday present'],
  earlier: ['此前累计', '先前累計', 'Earlier total'],
  gift: ['平台赠送', '平台贈送', 'Gift from Vantorelle'],
  goods: ['商城兑换', '商城兌換', 'Shop'],
  invitation: ['邀请好友', '邀請好友', 'Invited a friend'],
  make_up: ['补签', '補簽', 'Made-up check-in'],
};

/** The day "2027-01-06" for somebody who knows the year. */
const dayIn = (language: Call['language'], day: string) =>
  new Date(`${day}T12:00:00Z`).toLocaleDateString(language.replace('_', '-'), {
    timeZone: 'UTC',
    month: language === 'en_US' ? 'short' : 'long',
    day: 'numeric',
  });

/** What a gain was for, and points were spent on: "商城兑换《补签卡》". */
export function gainWords(call: Pick<Call, 'db' | 'language'>, reason: string, subject: string): string {
  const { language } = call;
  // Deeds come first, then `others`; a reason that neither knows still gets a word.
  const words = reason in deeds ? deedNamed(reason as DeedName).name : (others[reason] ?? ['其他', '其他', 'Other']);
  const what = textIn(language, words);
  // With the subject "2027-01-06" an English reader sees "Made-up check-in · Jan 6".
  if (reason === 'make_up') return `${what} · ${dayIn(language, subject)}`;
  // False for other reasons; without a row for the friend, the plain words below serve.
  const friend = reason === 'invitation' && userRow(call.db, Number(subject));
  if (friend) return `${what} · ${friend.nickname}`;
  return withTitle(language, what, reason === 'goods' ? goodsName(call, Number(subject)) : '');
}
