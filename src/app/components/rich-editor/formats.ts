import Quill from 'quill/core';
import { BlockEmbed } from 'quill/blots/block';
import { AlignStyle } from 'quill/formats/align';
import { BackgroundStyle } from 'quill/formats/background';
import Blockquote from 'quill/formats/blockquote';
import Bold from 'quill/formats/bold';
import CodeBlock, { Code } from 'quill/formats/code';
import { ColorStyle } from 'quill/formats/color';
import Header from 'quill/formats/header';
import Image from 'quill/formats/image';
import Italic from 'quill/formats/italic';
import Link from 'quill/formats/link';
import List from 'quill/formats/list';
import Script from 'quill/formats/script';
import Strike from 'quill/formats/strike';
import Underline from 'quill/formats/underline';
import { faceAddress } from '../../utils/emoticons';

/** A picture on a line of its own, as most articles have them; plain ones stand among the words. */
class ContentImg extends BlockEmbed {
  static override blotName = 'contentImg';
  static override tagName = 'IMG';
  static override className = 'content_img';

  static override create({ src }: { src: string }): Element {
    const picture = super.create() as Element;
    picture.setAttribute('src', Image.sanitize(src));
    return picture;
  }

  static override value(picture: Element): { src: string | null } {
    return { src: picture.getAttribute('src') };
  }
}

/** A face among the words, by its name. */
class Face extends Image {
  static override blotName = 'face';
  static override className = 'faceimg-small';

  static override create(name: string): Element {
    const face = super.create(faceAddress(name) ?? '');
    face.setAttribute('alt', `[${name}]`);
    return face;
  }

  static override value(face: Element): string {
    return (face.getAttribute('alt') ?? '').slice(1, -1);
  }
}

/**
 * What a text can hold. Films and formulas are left out: they have let scripts through. Drafts of one editor are opened
 * in another, so all know both kinds of pictures.
 */
export function registerFormats(): void {
  const formats = [AlignStyle, BackgroundStyle, Blockquote, Bold, Code, CodeBlock, ColorStyle, Header, Image, Italic];
  for (const format of [...formats, Link, List, Script, Strike, Underline, ContentImg, Face])
    Quill.register(format, true);
}
