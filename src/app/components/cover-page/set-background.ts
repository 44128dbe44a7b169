/** Signs that would end the address of a picture in a style text. */
const unsafe = /[\s"'()\\]/g;

/** A cover as a background; nothing when there is none. */
export function setBackground(cover: string | null | undefined): string {
  if (!cover || cover === '0') return '';
  const address = cover.replace(unsafe, (sign) => `%${sign.charCodeAt(0).toString(16).padStart(2, '0').toUpperCase()}`);
  return `background: url(${address}) no-repeat center/cover`;
}
