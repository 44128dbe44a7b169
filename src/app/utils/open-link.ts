/**
 * Opens an address outside of the client, as a hidden link does: web views give scripts no windows. What is to be saved
 * the phone may keep as a file.
 */
export function openLink(href: string, { isSaved = false } = {}): void {
  const link = Object.assign(document.createElement('a'), { href, target: '_blank', rel: 'noopener', hidden: true });
  if (isSaved) link.download = '';
  document.body.append(link);
  link.click();
  link.remove();
}
