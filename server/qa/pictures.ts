import type { Call } from '../base/call.ts';
import { plainText } from '../base/texts.ts';
import { ownPicture } from '../base/uploads.ts';

const picture = /<img\b[^>]*(?:>|$)/gi;
const sourceOf = (tag: string) => /\ssrc=(?:"([^"]*)"|'([^']*)')/i.exec(tag)?.slice(1).find(Boolean);

/** The addresses of the pictures in HTML. */
export const picturesIn = (html: string): string[] => (html.match(picture) ?? []).flatMap((tag) => sourceOf(tag) ?? []);

export const withoutPictures = (html: string): string => html.replace(picture, '');

export const isEmpty = (html: string): boolean => !plainText('2', html).trim() && !picturesIn(html).length;

/** HTML that somebody sends, with no other pictures than his own uploads and those that stood there `before`. */
export const withOwnPictures = (call: Call, html: string, before = ''): string => {
  const known = picturesIn(before);
  return html.replace(picture, (tag) => {
    const address = sourceOf(tag);
    if (!address) return '';
    return `<img src="${known.includes(address) ? address : ownPicture(call, address)}">`;
  });
};
