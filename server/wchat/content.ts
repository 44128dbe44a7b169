import { escaped } from '../base/texts.ts';

/** What a message may hold besides text: a line break, a face, and a mention followed by a thin space. */
const allowed =
  /(<br\s*\/?>|<img class="live-emoji-icon holdfocus" alt="#[^"#<>]*#"[^<>]*>|<span class="holdfocus at-span">[^<>]*<\/span>)/i;

const entities: Record<string, string> = {
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#39;': "'",
  '&nbsp;': ' ',
  '&amp;': '&',
};
const typed = (markup: string): string =>
  markup.replace(/&(?:lt|gt|quot|#39|nbsp|amp);/g, (entity) => entities[entity] ?? '');

const mentionOf = (name: string): string => `<span class="holdfocus at-span">${escaped(name)}</span>`;

/**
 * What a phone sends as its field's markup: line breaks and mentions stay, a face becomes its code, all else is text,
 * escaped once, also where it looks like markup.
 */
export const cleanContent = (markup: string): string =>
  markup
    .split(allowed)
    .map((piece, index) => {
      if (index % 2 === 0) return escaped(typed(piece)).replace(/\r?\n/g, '<br>');
      if (/^<img/i.test(piece)) return `[${escaped(typed(piece.split('#')[1] ?? ''))}]`;
      return /^<br/i.test(piece) ? '<br>' : mentionOf(typed(piece.replace(/<[^>]*>/g, '')));
    })
    .join('');

const faceCode = /\[[^[\]]+\]/g;

/** What people see of a message's HTML, in small letters; faces are no words. */
export const wordsOf = (content: string): string =>
  typed(content.replace(/<br>/g, ' ').replace(/<[^<>]*>/g, ''))
    .replace(faceCode, ' ')
    .toLowerCase();

/** Nothing stands in it but blanks. */
export const isBlank = (content: string): boolean => !typed(content.replace(/<[^<>]*>/g, '')).trim();
