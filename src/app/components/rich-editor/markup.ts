import type { Delta } from 'quill/core';
import { faceAddress } from '../../utils/emoticons';

const blanks = / {2}|<(?:p|h\d|li|blockquote)\b[^>]*> | <\/(?:p|h\d|li|blockquote)>/;

/** The library reads HTML as browsers do, and would make one blank of several, and none of those around a line. */
export function keepBlanks(html: string): string {
  if (!blanks.test(html)) return html;
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    if (text.data.trim()) text.data = text.data.replaceAll(' ', '\u00a0');
  }
  return body.innerHTML;
}

/** Faces are stored as their codes, and shown as pictures. */
export const showFaces = (html: string): string =>
  html.replace(/<[^<>]*>|\[([^[\]<>]+)\]/g, (code, name?: string) =>
    name && faceAddress(name) ? `<img class="faceimg-small" alt="${code}">` : code,
  );
export const faceCodes = (html: string): string =>
  html.replace(/<img class="faceimg-small"[^<>]*? alt="(\[[^"]+\])"[^<>]*>/g, '$1');

/**
 * Pictures of a change that aren't on the web, the last first: what was copied from another program brings them whole,
 * or names a file of that machine.
 */
export function strangePictures({ ops }: Delta): { index: number; file?: File }[] {
  const found: { index: number; file?: File }[] = [];
  let index = 0;
  for (const { retain, insert } of ops) {
    if (typeof insert === 'object') {
      const address = addressOf(insert);
      if (address !== undefined && !/^(https?:)?\/\/?[^/:]/i.test(address))
        found.unshift({ index, file: fileOf(address) });
    }
    index += typeof retain === 'number' ? retain : typeof insert === 'string' ? insert.length : insert ? 1 : 0;
  }
  return found;
}

function addressOf({ image, contentImg }: Record<string, unknown>): string | undefined {
  return (image ?? (contentImg as { src?: string } | undefined)?.src) as string | undefined;
}

function fileOf(address: string): File | undefined {
  const [, type, code] = /^data:(image\/[\w.+-]+);base64,(.+)$/s.exec(address) ?? [];
  if (!type || !code) return undefined;
  const bytes = Uint8Array.from(atob(code), (character) => character.charCodeAt(0));
  return new File([bytes], `picture.${type.split('/')[1]}`, { type });
}
