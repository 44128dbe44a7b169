import { formatDate } from '../../utils/dates';

export interface BanDuration {
  /** Key of its unit, after the number. */
  unit: string;
  count?: number;
  minutes?: number;
  days?: number;
  months?: number;
}

const hours = (count: number): BanDuration => ({
  unit: count === 1 ? 'community.group.label.hour' : 'community.group.label.hours',
  count,
  minutes: count * 60,
});
const days = (count: number): BanDuration => ({
  unit: count === 1 ? 'community.group.label.day' : 'community.group.label.days',
  count,
  days: count,
});
const weeks = (count: number): BanDuration => ({
  unit: count === 1 ? 'community.group.label.week' : 'community.group.label.weeks',
  count,
  days: count * 7,
});

export const banDurations: readonly BanDuration[] = [
  { unit: 'community.group.label.half_an_hour', minutes: 30 },
  ...[1, 3, 6, 12].map(hours),
  ...[1, 3, 5].map(days),
  ...[1, 2, 3].map(weeks),
  { unit: 'community.group.label.month', count: 1, months: 1 },
];

/** Days and months end at the same time of day, a month at the last day of a shorter one. */
function endOf(start: Date, { minutes = 0, days = 0, months = 0 }: BanDuration): Date {
  const end = new Date(start.getTime() + minutes * 60_000);
  end.setDate(end.getDate() + days);
  const day = end.getDate();
  end.setMonth(end.getMonth() + months);
  if (end.getDate() !== day) end.setDate(0);
  return end;
}

/** As the phone's clock shows them; without a length there is no end. */
export function banTimes(duration?: BanDuration, now = new Date()): { btime: string; etime: string } {
  const shown = (date: Date) => formatDate(date, 'yyyy-MM-dd hh:mm:ss');
  return { btime: shown(now), etime: duration ? shown(endOf(now, duration)) : '' };
}
