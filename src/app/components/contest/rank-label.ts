const endings: Record<number, string> = { 1: 'st', 2: 'nd', 3: 'rd' };

/** A place as "1st". The results count plainly: 21 is "21th" there, and "21st" on all other boards. */
export function rankLabel(place: number | string, { isPlain = false } = {}): string {
  const number = Number(place);
  const tens = number % 100;
  const isRegular = !isPlain && (tens < 11 || tens > 13);
  return `${place}${endings[isRegular ? number % 10 : number] ?? 'th'}`;
}
