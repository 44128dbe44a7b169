/** Words in drawings, in the letters of the machine that draws. */
const font = 'font-family="Noto Sans CJK SC, PingFang SC, sans-serif"';

/** Control characters have no place in a drawing, not even escaped. */
const escaped = (text: string) =>
  text.replace(/\p{Cc}|\p{Cs}/gu, '').replace(/[<>&"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Room that a text takes in letters of size 1: Chinese ones are twice as wide. */
export const widthOf = (text: string): number =>
  [...text].reduce((sum, letter) => sum + (letter > '\u2e80' ? 1 : 0.56), 0);

interface Look {
  size: number;
  colour: string;
  weight?: number;
  anchor?: 'start' | 'middle' | 'end';
}

export const words = (
  text: string,
  x: number,
  y: number,
  { size, colour, weight = 400, anchor = 'start' }: Look,
): string =>
  `<text x="${x}" y="${y}" text-anchor="${anchor}" ${font} font-size="${size}" font-weight="${weight}" fill="${colour}">${escaped(text)}</text>`;

/** A text on lines of that width, in letters; what is left after the last one is cut off. */
export function linesOf(text: string, width: number, most: number): string[] {
  const lines = [''];
  // Latin words and figures stay whole.
  for (const piece of text.match(/[\w.,%/-]+\s*|[^]/gu) ?? []) {
    const last = lines.at(-1) ?? '';
    // These don't begin a line.
    const isClosing = /^[，。、！？；：”）》]/.test(piece);
    if (widthOf(last + piece.trimEnd()) <= width + (isClosing ? 1 : 0)) lines[lines.length - 1] = last + piece;
    else lines.push(piece);
  }
  if (lines.length <= most) return lines;
  return [...lines.slice(0, most - 1), `${(lines[most - 1] ?? '').slice(0, -1)}…`];
}
