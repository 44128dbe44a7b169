import { emojiTable, productEmojiTable } from '../../utils/emoticons';
import { escaped } from '../../utils/escaped';
import { plainText } from '../../utils/plain-text';
import type { Emoticon } from '../../utils/records';

/** Follows a mention and goes with it. */
export const afterMention = '\u2005';

const faces = [...emojiTable.cn, ...productEmojiTable.cn];
const nameByAddress = new Map(faces.map(({ name, url }) => [url, name]));
const addressByName = new Map(faces.map(({ name, url }) => [name, url]));

export const isMention = (node: Node | null | undefined): node is HTMLElement =>
  node instanceof HTMLElement && node.classList.contains('at-span');

export function faceOf({ name, url }: Emoticon): HTMLImageElement {
  const face = new Image();
  face.className = 'faceimg-small';
  face.alt = `[${name}]`;
  face.draggable = false;
  face.src = url;
  return face;
}

export function mentionOf({ uid = '', name }: { uid?: string; name: string }): HTMLElement {
  const mention = document.createElement('span');
  mention.className = 'holdfocus at-span';
  mention.contentEditable = 'false';
  mention.dataset['uid'] = uid;
  mention.textContent = ` @${name} `;
  return mention;
}

const uidIn = ({ dataset }: HTMLElement): string => ` data-uid="${escaped(dataset['uid'] ?? '')}"`;

/** A face as live rooms send it. */
const pictureOf = ({ src }: HTMLImageElement): string =>
  ` <img class="live-emoji-icon holdfocus" alt="#${nameByAddress.get(src) ?? ''}#" src="${src}"> `;

/**
 * What a field holds, as it is sent: text, line breaks and mentions, with faces as their codes, or as pictures. A draft
 * also keeps who is mentioned.
 */
export const markupOf = (field: Node, { isDraft = false, hasPictures = false } = {}): string =>
  [...field.childNodes]
    .map((node, index) => {
      if (node instanceof HTMLImageElement)
        return hasPictures ? pictureOf(node) : `[${nameByAddress.get(node.src) ?? ''}]`;
      if (node instanceof HTMLBRElement) return '<br>';
      if (isMention(node))
        return `<span class="holdfocus at-span"${isDraft ? uidIn(node) : ''}>${escaped(node.textContent ?? '')}</span>`;
      if (node instanceof Text) return escaped(node.data);
      // Some ways to insert several lines make a block of each after the first.
      return (index && node instanceof HTMLDivElement ? '<br>' : '') + markupOf(node, { isDraft, hasPictures });
    })
    .join('')
    // The field's own last line break only keeps its last line open.
    .replace(/<br>$/, '');

/** The words of a message or a draft, line by line, for somewhere else. */
export const wordsIn = (markup: string): string =>
  plainText(markup.replaceAll('<br>', '\n')).replaceAll(afterMention, '').trim();

/** Puts a draft back into an empty field. */
export function writeInto(field: HTMLElement, markup: string): void {
  const { content } = Object.assign(document.createElement('template'), { innerHTML: markup });
  for (const node of [...content.childNodes]) {
    if (isMention(node))
      field.append(mentionOf({ uid: node.dataset['uid'] ?? '', name: (node.textContent ?? '').trim().slice(1) }));
    else if (node instanceof HTMLBRElement) field.append(document.createElement('br'));
    else field.append(...withFaces(node.textContent ?? ''));
  }
}

const withFaces = (text: string): (string | Node)[] =>
  text.split(/(\[[^[\]]+\])/).map((piece) => {
    const name = piece.slice(1, -1);
    const url = piece.startsWith('[') ? addressByName.get(name) : undefined;
    return url ? faceOf({ name, url }) : piece;
  });

/** Nothing but blanks stands in it. */
export const isBlank = (field: HTMLElement): boolean => !field.querySelector('img') && !field.textContent?.trim();

/** Who is mentioned, each once. */
export const mentionsIn = (field: HTMLElement): string[] => [
  ...new Set([...field.querySelectorAll<HTMLElement>('.at-span')].flatMap(({ dataset }) => dataset['uid'] || [])),
];

/** Takes away the last whole character, face or mention; a typed code in brackets goes whole. */
export function deleteLast(field: HTMLElement): void {
  const last = field.lastChild;
  if (!last) return;
  if (!(last instanceof Text)) {
    last.remove();
    return;
  }
  const text = last.data.replaceAll('\u00a0', ' ');
  const isBehindMention = isMention(last.previousSibling) && text === afterMention;
  if (isBehindMention) last.previousSibling?.remove();
  const code = text.endsWith(']') ? text.lastIndexOf('[') : -1;
  last.data = code >= 0 ? text.slice(0, code) : text.slice(0, lastCharacterOf(text));
  if (!last.data) last.remove();
  // An empty text at the end is no character.
  if (!text) deleteLast(field);
}

/** Where the last character begins: an emoji has several letters. */
const lastCharacterOf = (text: string): number => [...new Intl.Segmenter().segment(text)].at(-1)?.index ?? 0;
