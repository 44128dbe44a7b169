import { twoDigits } from '../../../utils/dates';

/** "05:06", from an hour on "01:05:06", and "00:00" while nobody knows. */
export function timeLabel(seconds: number): string {
  if (!Number.isFinite(seconds)) return '00:00';
  const parts = [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(Math.floor).map(twoDigits);
  return (seconds < 3600 ? parts.slice(1) : parts).join(':');
}

/** None of the last two picks. Of two tracks it's the other one, of one the same. */
export function randomPick(length: number, [last, before]: readonly [number, number]): number {
  const all = Array.from({ length }, (_, index) => index);
  const others = all.filter((index) => index !== last && (length < 3 || index !== before));
  return others[Math.floor(Math.random() * others.length)] ?? 0;
}
