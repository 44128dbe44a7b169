/** How well texts fit what somebody types into a search box: 0 for the first text, 1 for the second, and so on. */
function fit(words: readonly string[], texts: readonly string[]): number | undefined {
  const searched = texts.map((text) => text.toLowerCase());
  const place = [...searched, searched.join(' ')].findIndex((text) => words.every((word) => text.includes(word)));
  return place < 0 ? undefined : place;
}

/**
 * The rows in whose texts all typed words stand, from one character on. The best come first: those that have them in the
 * first text. Rows that fit as well as each other keep their order.
 */
export function found<Row>(rows: readonly Row[], keyword: string, textsOf: (row: Row) => string[]): Row[] {
  const words = keyword.toLowerCase().replaceAll('#', ' ').split(/\s+/).filter(Boolean);
  if (!words.length) return [...rows];
  return rows
    .map((row) => ({ row, place: fit(words, textsOf(row)) }))
    .filter((one): one is { row: Row; place: number } => one.place !== undefined)
    .sort((one, other) => one.place - other.place)
    .map(({ row }) => row);
}
