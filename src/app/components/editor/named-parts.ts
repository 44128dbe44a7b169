import { DestroyRef, inject } from '@angular/core';
import { placeAt } from './typed-dom';
import { piecesOf } from './typed-text';

/** Browsers that don't know it show the words in one colour. */
const colours = () => (typeof Highlight === 'undefined' ? undefined : CSS.highlights);

/**
 * Colours the @names and #topics# of a field where they stand: nothing in the text changes, so no word breaks off that is
 * being composed. Call the result after each change.
 */
export function colouring(field: () => HTMLElement): (text: string, names: readonly string[]) => void {
  let own: Range[] = [];
  const highlight = () => {
    const known = colours()?.get('named') ?? (colours() && new Highlight());
    if (known) colours()?.set('named', known);
    return known;
  };
  const clear = () => own.forEach((range) => highlight()?.delete(range));
  inject(DestroyRef).onDestroy(clear);
  return (text, names) => {
    clear();
    let end = 0;
    own = piecesOf(text, names).flatMap((piece) => {
      const begin = end;
      end += piece.text.length;
      if (!piece.isName) return [];
      const range = document.createRange();
      const [from, to] = [placeAt(field(), begin), placeAt(field(), end)];
      range.setStart(from.node, from.offset);
      range.setEnd(to.node, to.offset);
      return [range];
    });
    own.forEach((range) => highlight()?.add(range));
  };
}
