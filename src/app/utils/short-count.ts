import { shownLanguage } from './shown-language';

const wholeBelow = 10_000;

/** A count that may be large, as people say it: 9876, 12.6万, 126K. */
export function shortCount(count: string | number | undefined): string {
  const number = Number(count) || 0;
  if (number < wholeBelow) return String(number);
  const locale = shownLanguage().replace('_', '-');
  return new Intl.NumberFormat(locale, { notation: 'compact', maximumFractionDigits: 1 }).format(number);
}
