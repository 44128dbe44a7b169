import { grouped } from '../../utils/grouped';
import type { ChartLine } from './chart.component';

interface Figures {
  first: string;
  last: string;
  lowest: string;
  highest: string;
}

/** What is heard of a line: how it begins and ends, and how far it goes; each value with the day it belongs to. */
export function heardFigures({ values, said }: ChartLine, labels: readonly string[]): Figures | undefined {
  const points = values.flatMap((value, index) =>
    value === null ? [] : [{ value, words: `${labels[index] ?? ''} ${said?.[index] ?? grouped(value)}`.trim() }],
  );
  const byValue = points.toSorted((one, other) => one.value - other.value);
  const [first, last, lowest, highest] = [points[0], points.at(-1), byValue[0], byValue.at(-1)];
  if (!first || !last || !lowest || !highest) return undefined;
  return { first: first.words, last: last.words, lowest: lowest.words, highest: highest.words };
}
