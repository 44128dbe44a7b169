import { twoDigits } from '../../../utils/dates';

/** "03-15" of "2027-03-15". */
export const removeYear = (day: string | undefined): string => (day ?? '').slice(-5);

/** Takes the tags out of a text. Its entities stay, and so does a lone "<". */
export const removeHtml = (text: string | undefined): string => (text ?? '').replace(/<[^>]+>/g, '');

/** "01:02:05"; more than a day goes on counting hours. */
export function formatTime(seconds: number | string): string {
  const whole = Math.round(Number(seconds)) || 0;
  return [Math.floor(whole / 3600), Math.floor((whole % 3600) / 60), whole % 60].map(twoDigits).join(':');
}
