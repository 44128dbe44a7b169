/** Made when it is first used: a browser takes its time for it, and the start has none to spare. */
let characters: Intl.Segmenter | undefined;

/** What a reader sees of a piece of HTML: no tags, entities decoded. */
export const plainText = (html: string): string =>
  new DOMParser().parseFromString(html, 'text/html').body.textContent ?? '';

const breaks = /(?:\s|&nbsp;|<br\b[^<>]*>|<\/?(?:p|div|li|ul|ol|h\d)\b[^<>]*>)+/gi;

/** A piece of HTML for a place that shows one line: a break is a blank there. */
export const inOneLine = (html: string): string => html.replace(breaks, ' ').trim();

/** The words of a post or an article; "0" is none. */
export const wordsOf = (content: string): string => (content === '0' ? '' : plainText(content).trim());

/** The first characters of a text; an emoji is one character and is never cut through. */
export function firstCharacters(text: string, count: number): string {
  characters ??= new Intl.Segmenter();
  return Array.from(characters.segment(text), ({ segment }) => segment)
    .slice(0, count)
    .join('');
}

/** Query texts may be encoded twice or hold a bare percent sign. */
export function decodeText(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
