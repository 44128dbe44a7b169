type Field = HTMLInputElement | HTMLTextAreaElement;

/**
 * Puts a text into the clipboard, also one that is still on its way: web views take it only while the tap lasts, so
 * the copy starts at once. Where pages have no clipboard, as without https, `field` serves. False when nothing was copied.
 */
export async function copyText(text: string | Promise<string>, field?: Field): Promise<boolean> {
  try {
    const content = Promise.resolve(text).then((letters) => new Blob([letters], { type: 'text/plain' }));
    await navigator.clipboard.write([new ClipboardItem({ 'text/plain': content })]);
    return true;
  } catch {
    return copyFrom(field, await text);
  }
}

function copyFrom(field: Field | undefined, text: string): boolean {
  const before = document.activeElement as HTMLElement;
  const shown = field ?? Object.assign(document.createElement('textarea'), { readOnly: true });
  // A dialog takes the focus back from what lies outside of it.
  if (!field) (before.closest('ion-modal, ion-popover') ?? document.body).append(shown);
  shown.value = text;
  shown.select();
  const isCopied = document.execCommand('copy');
  if (!field) {
    shown.remove();
    before.focus({ preventScroll: true });
  }
  return isCopied;
}
