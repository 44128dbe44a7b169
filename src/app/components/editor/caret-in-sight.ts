import { afterNextRender, DestroyRef, inject } from '@angular/core';

/**
 * For a field that grows with its text: when the keyboard takes room from the page, the line that is being written stays in
 * sight.
 */
export function keepCaretInSight(typing: () => HTMLElement): void {
  const end = new AbortController();
  inject(DestroyRef).onDestroy(() => end.abort());
  afterNextRender(async () => {
    const scroller = await typing().closest('ion-content')?.getScrollElement();
    if (!scroller || end.signal.aborted) return;
    const whenSmaller = new ResizeObserver(() => {
      if (document.activeElement !== typing()) return;
      const hidden = bottomOfCaret(typing()) - scroller.getBoundingClientRect().bottom;
      if (hidden > 0) scroller.scrollTop += hidden;
    });
    whenSmaller.observe(scroller);
    end.signal.addEventListener('abort', () => whenSmaller.disconnect());
  });
}

/** A caret on an empty line has no box. */
function bottomOfCaret(field: HTMLElement): number {
  const selection = getSelection();
  const caret = selection?.rangeCount ? selection.getRangeAt(0).getClientRects()[0] : undefined;
  return (caret ?? field.getBoundingClientRect()).bottom;
}
