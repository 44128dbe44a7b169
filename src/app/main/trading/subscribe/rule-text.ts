import type { FollowOrderRule } from '../../../../../contract/trade/follow_order';

const day = 86_400_000;

/** What a stored rule compares with, in words. */
export function ruleText({ show_type, code, value, options }: FollowOrderRule): string {
  if (show_type === 'SEL' && code === 'SYMBOL') return codesIn(value).join('、');
  if (show_type === 'RDO') return options.find(({ id }) => id === value)?.option_name || '--';
  return value;
}

function codesIn(value: string): unknown[] {
  try {
    const codes: unknown = JSON.parse(value || '[]');
    return Array.isArray(codes) ? codes : [];
  } catch {
    return [];
  }
}

/** Whole calendar days from one time to another, both in unix seconds; nothing when one of them is no time. */
export function diff(from: number | string, to: number | string): number | undefined {
  // In one time zone, or a night with a changed clock would be shorter than a day.
  const [first, last] = [from, to].map((seconds) => {
    const date = new Date(Number(seconds) * 1000);
    return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
  }) as [number, number];
  const days = Math.floor((last - first) / day);
  return Number.isNaN(days) ? undefined : days;
}
