import { type Language, textIn } from '../refusal.ts';

interface Account {
  /** Gold coins; below 0 they went away from who reads it. */
  coins: number | null;
  /** Whose they are, unless the notice says so. */
  person?: string;
  words?: string;
}

/** What every notice says of coins that moved: "唐小满 · +25 金币 · 谢谢". As typed: it is escaped where it is sent. */
export const accountLine = (language: Language, { coins, person, words }: Account): string =>
  [person, coins && amountIn(language, coins), words].filter(Boolean).join(' · ');

function amountIn(language: Language, coins: number): string {
  const amount = (coins < 0 ? '−' : '+') + Math.abs(coins).toLocaleString('en-US');
  const english = Math.abs(coins) === 1 ? 'gold coin' : 'gold coins';
  return textIn(language, [`${amount} 金币`, `${amount} 金幣`, `${amount} ${english}`]);
}
