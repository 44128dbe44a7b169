import { afterNextRender, DestroyRef, inject } from '@angular/core';

interface Typing {
  field: HTMLTextAreaElement;
  /** The same text in the same place, as elements that can be measured. */
  copy: HTMLElement;
}

/**
 * For a text area that grows with its text: when the keyboard takes room from the page, the line that is being written
 * stays in sight.
 */
export function keepCaretInSight(typing: () => Typing): void {
  const end = new AbortController();
  inject(DestroyRef).onDestroy(() => end.abort());
  afterNextRender(async () => {
    const scroller = await typing().field.closest('ion-content')?.getScrollElement();
    if (!scroller || end.signal.aborted) return;
    const whenSmaller = new ResizeObserver(() => {
      const { field, copy } = typing();
      if (document.activeElement !== field) return;
      const hidden = bottomOfCaret(field, copy) - scroller.getBoundingClientRect().bottom;
      if (hidden > 0) scroller.scrollTop += hidden;
    });
    whenSmaller.observe(scroller);
    end.signal.addEventListener('abort', () => whenSmaller.disconnect());
  });
}

function bottomOfCaret({ selectionEnd }: HTMLTextAreaElement, copy: HTMLElement): number {
  let left = selectionEnd;
  for (const { firstChild } of copy.children) {
    const length = firstChild?.textContent?.length ?? 0;
    if (firstChild && left < length) {
      const next = document.createRange();
      next.setStart(firstChild, left);
      next.setEnd(firstChild, left + 1);
      return next.getBoundingClientRect().bottom;
    }
    left -= length;
  }
  return copy.getBoundingClientRect().bottom;
}
