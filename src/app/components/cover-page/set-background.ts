/** Signs that would end the address of a picture in a style text. */
const unsafe = /[\s"'()\\]/g;

/** A cover as a background; nothing when there is none. Until it has arrived, a small one shows that is there already. */
export function setBackground(cover: string | null | undefined, small = ''): string {
  if (!cover || cover === '0') return '';
  const layers = [cover, small].filter(Boolean).map((address) => `url(${encoded(address)}) no-repeat center/cover`);
  return `background: ${layers.join(', ')}`;
}

const encoded = (address: string): string =>
  address.replace(unsafe, (sign) => `%${sign.charCodeAt(0).toString(16).padStart(2, '0').toUpperCase()}`);
