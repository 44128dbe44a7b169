/**
 * Puts a text into the clipboard, also one that is still on its way: web views take it only while the tap lasts, so
 * the copy starts at once. `field` serves where there is no clipboard for pages. False when nothing was copied.
 */
export async function copyText(text: Promise<string>, field: HTMLInputElement | HTMLTextAreaElement): Promise<boolean> {
  try {
    const content = text.then((letters) => new Blob([letters], { type: 'text/plain' }));
    await navigator.clipboard.write([new ClipboardItem({ 'text/plain': content })]);
    return true;
  } catch {
    field.value = await text;
    field.select();
    return document.execCommand('copy');
  }
}
