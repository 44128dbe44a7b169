/**
 * Screen readers call a dialog by its first heading, which may be `hidden` where nobody else needs it. The toolkit draws
 * the frame that carries the name inside its own element, so no page can name it.
 */
export function nameDialog(dialog: HTMLElement): void {
  const nameIt = () => {
    const name = dialog.querySelector('h1, h2, h3')?.textContent.trim();
    const frame = dialog.shadowRoot?.querySelector('[role="dialog"]');
    if (name && !frame?.ariaLabel) frame?.setAttribute('aria-label', name);
  };
  // Some dialogs have their words only once they stand there.
  for (const event of ['willPresent', 'didPresent']) dialog.addEventListener(event, nameIt);
}

/** A small menu is called like the button that opens it. */
export function namedAfter({ target }: Event): Record<string, string> {
  const opener = (target as Element).closest('button');
  return { role: 'dialog', 'aria-label': (opener?.ariaLabel ?? opener?.textContent ?? '').trim() };
}
