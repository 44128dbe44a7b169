import { formatDate } from '../../../utils/dates';
import { shownLanguage } from '../../../utils/shown-language';

const day = 86_400_000;

/** This year and the two before it. */
export const lastYears = (): string[] => {
  const year = new Date().getFullYear();
  return [year, year - 1, year - 2].map(String);
};

const dayBefore = (days: number) => formatDate(new Date(Date.now() - days * day), 'yyyy-MM-dd');

/** So many days up to today. */
export const lastDays = (days: number) => ({ time_from: dayBefore(days), time_to: dayBefore(0) });

/** "2026-12-31" in a chart. */
export const shortDay = (date: string): string => date.slice(5, 10);

/** "2026-12" in a chart. */
export const shortMonth = (month: string): string =>
  new Intl.DateTimeFormat(shownLanguage().replace('_', '-'), { month: 'short' }).format(new Date(`${month}-15`));
