import { inject } from '@angular/core';
import { NewsSocket } from '../../service/news-socket';
import { listening } from '../../utils/listening';

/** Reacts when an economic figure has come out: the stream of flash news tells it first. */
export function whenFigureComes(react: () => void): void {
  listening()(inject(NewsSocket).heard('new_news_flash'), ({ NEWSTYPE }) => {
    if (NEWSTYPE === '118') react();
  });
}

/** The number in a value such as "25.3万" or "-1,200亿美元"; null when there is none. */
export function numberOf(text: string): number | null {
  const [digits] = /-?\d+(\.\d+)?/.exec(text.replaceAll(',', '')) ?? [];
  return digits === undefined ? null : Number(digits);
}

/** "2027-01-13 21:30:00" as "01-13". */
export const dayOf = (time: string | undefined): string => time?.slice(5, 10) ?? '';
