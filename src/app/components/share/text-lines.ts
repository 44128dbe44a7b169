/** Numbers and foreign words stay whole; every other character stands alone. */
const pieces = /[\p{Script=Latin}\d][\p{Script=Latin}\d.,%:'+/-]*|\P{M}\p{M}*/gu;
const closing = /^[，。、；：！？）》」』”’…,.;:!?)\]%]$/;

export interface Column {
  /** Where lines start, and the place after which the next one begins. */
  left: number;
  right: number;
}

/** What a character may stick out behind the right edge. */
export const overhang = 42;

/** Breaks a text into lines. A line never starts with a closing sign. */
export function textLines(text: string, { left, right }: Column, widthOf: (text: string) => number): string[] {
  const lines: string[][] = [[]];
  let pen = left;
  const startLine = (...first: string[]) => {
    lines.push(first);
    pen = left + first.reduce((sum, piece) => sum + widthOf(piece), 0);
  };
  const put = (piece: string) => {
    const line = lines.at(-1) as string[];
    const width = widthOf(piece);
    const isFull = pen > right || (line.length > 0 && pen + width > right + overhang);
    if (isFull && closing.test(piece) && line.length > 1) startLine(line.pop() as string);
    else if (isFull) startLine();
    lines.at(-1)?.push(piece);
    pen += width;
  };
  for (const [piece] of text.matchAll(pieces)) {
    if (piece === '\n') startLine();
    else if (widthOf(piece) > right - left) [...piece].forEach(put);
    else put(piece);
  }
  return lines.map((line) => line.join(''));
}
