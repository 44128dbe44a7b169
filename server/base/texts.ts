import type { ArticleType } from '../../contract/community/article.ts';
import type { Language } from './refusal.ts';

const markupTypes = new Set<string>(['2', '6'] satisfies ArticleType[]);

/** Long articles and titled posts are HTML; all else is text as it was typed. */
export const isMarkup = (type: string): boolean => markupTypes.has(type);

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };

/** Typed text for a client that shows HTML. A numeric entity would begin a topic with its # sign. */
export const escaped = (text: string): string => text.replace(/[&<>]/g, (character) => escapes[character] ?? '');

const plain = (html: string) =>
  html
    .replace(/<\/(p|h\d|li|blockquote|tr)>|<br>/g, '\n')
    .replace(/<[^<>]*>/g, '')
    .replace(/&lt;/g, '<')
    .replace(/&gt;/g, '>')
    .replace(/&nbsp;/g, ' ')
    .replace(/&amp;/g, '&')
    .trim();

/** What a reader sees of a post's text, without markup. */
export const plainText = (type: string, content: string): string => (isMarkup(type) ? plain(content) : content);

/** The first characters of a text; an emoji is one of them. */
export const beginning = (text: string, length: number): string => {
  const characters = Array.from(text);
  return characters.length > length ? `${characters.slice(0, length).join('')}…` : text;
};

/** What was done, and with what: "打赏《降息之后谁在买长债》". A title within a title has the small marks. */
export function withTitle(language: Language, deed: string, title: string): string {
  if (!title) return deed;
  if (language === 'en_US') return `${deed}: ${title}`;
  return `${deed}《${title.replaceAll('《', '〈').replaceAll('》', '〉')}》`;
}

interface Mention {
  uid: string;
  nickname: string;
}

/**
 * The client shows people who are addressed before the text: takes those off its beginning. Who is `named` in a sentence
 * stays there.
 */
export function mentionsApart(text: string, mentions: readonly Mention[]) {
  const at: Mention[] = [];
  // One name may begin another.
  const longestFirst = mentions.toSorted((one, other) => other.nickname.length - one.nickname.length);
  let rest = text.trim();
  for (let found: Mention | undefined; ; at.push(found)) {
    found = longestFirst.find((one) => !at.includes(one) && rest.startsWith(`@${one.nickname}`));
    if (!found) break;
    rest = rest.slice(found.nickname.length + 1).trim();
  }
  return { at, text: rest, named: mentions.filter(({ nickname }) => rest.includes(`@${nickname}`)) };
}

const mostTopics = 20;

/** The titles between # signs, each once. What is longer than a title is none. */
export const topicsIn = (text: string): string[] =>
  [...new Set([...text.matchAll(/#([^#\n]{1,100})#/g)].map(([, title = '']) => title.trim()).filter(Boolean))].slice(
    0,
    mostTopics,
  );
