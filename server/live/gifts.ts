/*
 * Holds the fixed catalogue of gifts and shapes its entries for the client. Sending looks a gift
 * up here by id and charges the price found, while lists and room messages go through giftRecord.
 */
import type { LiveGift } from '../../contract/live/gift.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import { giftAddress } from '../files/addresses.ts';

export interface Gift {
  /**
   * Not the position in the list: the balloon stands second but has id 9. Search by id, never by
   * index.
   */
  id: number;
  /**
   * One wording each in simplified Chinese, traditional Chinese and English, in that order.
   */
  name: Message;
  /** Of its drawing. */
  picture: string;
  /** Gold coins. */
  price: number;
}

/** What viewers can give, the small ones first. */
export const gifts: readonly Gift[] = [
  { id: 1, name: ['咖啡', '咖啡', 'Coffee'], picture: 'coffee', price: 1 },
  { id: 9, name: ['气球', '氣球', 'Balloon'], picture: 'balloon', price: 2 },
  { id: 2, name: ['玫瑰', '玫瑰', 'Rose'], picture: 'rose', price: 5 },
  { id: 3, name: ['灵光一现', '靈光一現', 'Bright idea'], picture: 'lamp', price: 9 },
  { id: 4, name: ['金条', '金條', 'Gold bar'], picture: 'bar', price: 20 },
  { id: 5, name: ['牛气冲天', '牛氣沖天', 'Raging bull'], picture: 'bull', price: 66 },
  { id: 6, name: ['火箭', '火箭', 'Rocket'], picture: 'rocket', price: 99 },
  { id: 7, name: ['皇冠', '皇冠', 'Crown'], picture: 'crown', price: 188 },
  { id: 10, name: ['烟花', '煙火', 'Fireworks'], picture: 'fireworks', price: 333 },
  { id: 8, name: ['一帆风顺', '一帆風順', 'Fair winds'], picture: 'boat', price: 520 },
];

/**
 * Picks one language, turns the drawing's name into an address and the id into text; the price
 * stays a number.
 */
export const giftRecord = ({ id, name, picture, price }: Gift, language: Language): LiveGift => ({
  id: String(id),
  name: textIn(language, name),
  bigicon: giftAddress(picture),
  price,
});
