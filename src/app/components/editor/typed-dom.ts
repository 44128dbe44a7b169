import { emojiTable } from '../../utils/emoticons';
import { faceOf } from '../chat/field-text';

const faces = new Map(emojiTable.cn.map((face) => [`[${face.name}]`, face]));

/** Several lines that a keyboard commits at once come as a block of each after the first. */
const isLine = (node: Node): boolean => node instanceof HTMLDivElement;

/** The text of one piece of a field: a face is its code. */
function wordsOf(node: Node): string {
  if (node instanceof Text) return node.data;
  if (node instanceof HTMLImageElement) return node.alt;
  if (node instanceof HTMLBRElement) return '\n';
  const words = [...node.childNodes].map((child, index) => (index && isLine(child) ? '\n' : '') + wordsOf(child));
  const last = node.lastChild;
  // The last line break of a field or a block only keeps its last line open.
  if (isLine(node) && last && !isLine(last)) words.push((words.pop() ?? '').replace(/\n$/, ''));
  return words.join('');
}

/** What stands in a field. */
export const textIn = (field: HTMLElement): string => wordsOf(field);

export const hasLines = (field: HTMLElement): boolean => [...field.childNodes].some(isLine);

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
