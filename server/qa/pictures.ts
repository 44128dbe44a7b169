import type { Call } from '../base/call.ts';
import { plainText } from '../base/texts.ts';
import { ownPicture } from '../base/uploads.ts';

const picture = /<img\b[^>]*(?:>|$)/gi;
const sourceOf = (tag: string) => /\ssrc=(?:"([^"]*)"|'([^']*)')/i.exec(tag)?.slice(1).find(Boolean);

/** The addresses of the pictures in HTML. */
export const picturesIn = (html: string): string[] => (html.match(picture) ?? []).flatMap((tag) => sourceOf(tag) ?? []);

export const withoutPictures = (html: string): string => html.replace(picture, '');

export const isEmpty = (html: string): boolean => !plainText('2', html).trim() && !picturesIn(html).length;

const tag = /(<\/?[a-z][^>]*(?:>|$))/i;
/** What the editor writes with. */
const formats = new Set(
  `p br strong b em i u s sub sup h1 h2 h3 h4 h5 h6 blockquote ol ul li pre div code span a`.split(' '),
);
/** Colours and sides are all that a style may say: others could load something, or cover the whole page. */
const attribute =
  /\s(?:class="ql-[\w-]+"|data-list="\w+"|style="(?:(?:color|background-color|text-align):[\w\s(),.%#-]*;\s*)*"|href="[^"]*")/gi;

function formatOf(written: string): string {
  const [, end = '', name = ''] = /^<(\/?)([a-z][\w-]*)/i.exec(written) ?? [];
  if (!formats.has(name.toLowerCase())) return '';
  return end ? `</${name}>` : `<${name}${(written.match(attribute) ?? []).join('')}>`;
}

/**
 * HTML that somebody sends: its formats, and no other pictures than his own uploads and those that stood there `before`.
 * Whatever else loads something would tell a server elsewhere who reads it.
 */
export const withOwnPictures = (call: Call, html: string, before = ''): string => {
  const known = picturesIn(before);
  const clean = (written: string) => {
    if (!/^<img\b/i.test(written)) return formatOf(written);
    const address = sourceOf(written);
    if (!address) return '';
    return `<img src="${known.includes(address) ? address : ownPicture(call, address)}">`;
  };
  return html
    .split(tag)
    .map((piece, index) => (index % 2 ? clean(piece) : piece.replaceAll('<', '&lt;')))
    .join('');
};
