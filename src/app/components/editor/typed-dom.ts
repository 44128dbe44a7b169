import { emojiTable } from '../../utils/emoticons';
import { faceOf } from '../chat/field-text';

const faces = new Map(emojiTable.cn.map((face) => [`[${face.name}]`, face]));

const isBreak = (node: Node): boolean => node instanceof HTMLBRElement;

/** The text of one piece of a field: a face is its code. */
function wordsOf(node: Node): string {
  if (node instanceof Text) return node.data;
  if (node instanceof HTMLImageElement) return node.alt;
  return isBreak(node) ? '\n' : [...node.childNodes].map(wordsOf).join('');
}

/** What stands in a field. Its own last line break only keeps the last line open. */
export const textIn = (field: Node): string => wordsOf(field).replace(/\n$/, '');

export function writeText(field: HTMLElement, text: string): void {
  const pieces = text.split(/(\[[^[\]\n]+\])/).map((piece) => {
    const face = faces.get(piece);
    return face ? faceOf(face) : piece;
  });
  field.replaceChildren(...pieces.filter((piece) => piece !== ''), ...(text.endsWith('\n') ? ['\n'] : []));
}

/** How much text stands before the place that a selection names. */
export function lengthBefore(field: Node, node: Node, offset: number): number {
  const range = document.createRange();
  range.setStart(field, 0);
  range.setEnd(node, offset);
  return wordsOf(range.cloneContents()).length;
}

/** The place behind so many characters. */
export function placeAt(field: Node, length: number): { node: Node; offset: number } {
  let left = length;
  for (const [index, child] of [...field.childNodes].entries()) {
    const { length: own } = wordsOf(child);
    if (child instanceof Text && left <= own) return { node: child, offset: left };
    if (left < own || (!(child instanceof Text) && left === 0)) return { node: field, offset: index };
    left -= own;
  }
  return { node: field, offset: field.childNodes.length };
}
