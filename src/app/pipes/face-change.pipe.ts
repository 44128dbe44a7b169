import { Pipe, type PipeTransform } from '@angular/core';
import { faceAddress } from '../utils/emoticons';

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
const escaped = (text: string) => text.replace(/[&<>"']/g, (character) => escapes[character] ?? character);

/** Face codes, and the tags of an HTML text, inside which there are none. One without an end takes the rest. */
const codesAndTags = /<\/?[a-z][^>]*(?:>|$)|\[([^[\]]+)\]/gi;

/** Turns face codes such as "[12]" into pictures. The result is HTML: show it through `safeHtml`. */
@Pipe({ name: 'faceChange' })
export class FaceChangePipe implements PipeTransform {
  transform(text: string | null | undefined, size?: string): string {
    const kind = size ? `faceimg-${escaped(size)}` : 'faceimg';
    return (text ?? '').replace(codesAndTags, (code, name?: string) => {
      const address = name && faceAddress(name);
      return address ? `<img class='${kind}' src='${escaped(address)}' alt='' />` : code;
    });
  }
}
