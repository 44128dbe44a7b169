import { counted } from './counted';
import type { Language } from './records';
import { formatDate } from './dates';
import { lookedAt } from './looked-at';
import { shownLanguage } from './shown-language';

/** The words behind a count: years, months, weeks, days, hours, minutes, and "now" alone. */
interface RelativeTimeWords {
  nq: string;
  yq: string;
  zq: string;
  tq: string;
  xsq: string;
  fzq: string;
  gg: string;
}

const relativeTimeWords: Record<Language, RelativeTimeWords> = {
  zh_CN: { nq: '年前', yq: '月前', zq: '周前', tq: '天前', xsq: '小时前', fzq: '分钟前', gg: '刚刚' },
  zh_TW: { nq: '年前', yq: '月前', zq: '週前', tq: '天前', xsq: '小時前', fzq: '分鐘前', gg: '剛剛' },
  en_US: {
    nq: ' years ago',
    yq: ' months ago',
    zq: ' weeks ago',
    tq: ' days ago',
    xsq: ' hours ago',
    fzq: ' minutes ago',
    gg: 'Just now',
  },
};

const units: [seconds: number, word: keyof RelativeTimeWords][] = [
  [2_592_000, 'yq'],
  [604_800, 'zq'],
  [86_400, 'tq'],
  [3_600, 'xsq'],
  [60, 'fzq'],
];
const longAgo = 31_104_000;

/** A phone whose clock is slow sees what has just been written a little ahead of it. */
const slowClock = 600;

/** How long ago a unix time lies; nothing for 0 and for the future. */
export function timeAgo(seconds: number | string | null | undefined): string | undefined {
  if (seconds !== undefined && seconds !== null && Number(seconds) === 0) return '';
  lookedAt();
  const words = relativeTimeWords[shownLanguage()];
  const passed = Math.floor(Date.now() / 1000) - Number(seconds ?? NaN);
  if (passed < -slowClock) return undefined;
  if (passed >= longAgo) return formatDate(new Date(Number(seconds) * 1000), 'yyyy/MM/dd hh:mm');
  const unit = units.find(([length]) => passed >= length);
  return unit ? counted(Math.trunc(passed / unit[0]), words[unit[1]]) : words.gg;
}
