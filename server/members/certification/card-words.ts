import { momentIn } from '../../base/days.ts';

/** Letters of any script, and what stands between them in names. */
const words = /^\p{L}[\p{L}\p{M} .,·•'’-]{0,49}$/u;
/** Cards of other places have numbers of their own: letters and digits, most of them digits. */
const otherNumber = /^(?=(?:[A-Z()-]*\d){6})[A-Z\d()-]{8,17}$/;

/** Noon of the day of birth that the number of a Chinese card tells. */
export function birthOf(id_number: string): number | undefined {
  const [, year, month, day] = /^\d{6}(\d{4})(\d\d)(\d\d)\d{3}[\dX]$/.exec(id_number) ?? [];
  return year ? momentIn('Asia/Shanghai', `${year}-${month}-${day} 12:00:00`) : undefined;
}

export const canBeName = (name: string): boolean => name.length > 1 && words.test(name);
export const canBeNationality = (nationality: string): boolean => words.test(nationality);

/** The last digit checks the others, but not on every card that is stored. */
export const canBeCardNumber = (id_number: string, now: number): boolean =>
  otherNumber.test(id_number) || (birthOf(id_number) ?? Infinity) < now;
