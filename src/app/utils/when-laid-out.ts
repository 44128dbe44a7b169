/** What lies under another page has no size and can't be scrolled: this runs at once, or as soon as it is back. */
export function whenLaidOut(element: HTMLElement, act: () => void): void {
  if (element.clientWidth) {
    act();
    return;
  }
  const sizes = new ResizeObserver(() => {
    if (!element.clientWidth) return;
    sizes.disconnect();
    act();
  });
  sizes.observe(element);
}
