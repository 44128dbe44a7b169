import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';
import { FaceChangePipe } from '../../pipes/face-change.pipe';
import { SafeHtmlPipe } from '../../pipes/safe-html.pipe';
import { productEmojiTable } from '../../utils/emoticons';
import { inOneLine } from '../../utils/plain-text';

const ownFaces = new Map(productEmojiTable.cn.map(({ name, url }) => [`[${name}]`, url]));
const codes = /\[[^[\]<>]+\]/g;

/** A message's HTML with the faces of both tables, ready to be shown. What was cleaned once stays so with its record. */
@Injectable({ providedIn: 'root' })
export class ChatWords {
  private readonly faces = new FaceChangePipe();
  private readonly cleaner = new SafeHtmlPipe();
  private readonly sanitizer = inject(DomSanitizer);
  private readonly known = new WeakMap<object, SafeHtml>();
  private readonly lines = new WeakMap<object, SafeHtml>();

  of(record: { content: string }): SafeHtml {
    return once(this.known, record, () => this.clean(record.content));
  }

  /** Where there is room for one line. */
  lineOf(record: { content: string }): SafeHtml {
    return once(this.lines, record, () => this.clean(inOneLine(record.content)));
  }

  clean(content: string): SafeHtml {
    // Most messages are plain words, and cleaning takes longer than drawing them.
    if (!/[<[&]/.test(content)) return this.sanitizer.bypassSecurityTrustHtml(content);
    const withFaces = this.faces.transform(content, 'small').replace(codes, (code) => {
      const address = ownFaces.get(code);
      return address ? `<img class="faceimg-small own-face" src="${address}" alt="">` : code;
    });
    // Without markup of its own it has none but ours.
    if (!/[<&]/.test(content)) return this.sanitizer.bypassSecurityTrustHtml(withFaces);
    return this.cleaner.transform(withFaces);
  }
}

function once(known: WeakMap<object, SafeHtml>, record: object, make: () => SafeHtml): SafeHtml {
  const words = known.get(record) ?? make();
  known.set(record, words);
  return words;
}

/** For templates that show one text in a line: `[innerHTML]="chat.msg_content | chatLine"`. */
@Pipe({ name: 'chatLine' })
export class ChatLinePipe implements PipeTransform {
  private readonly words = inject(ChatWords);

  transform(content: string | null | undefined): SafeHtml {
    return this.words.clean(inOneLine(content ?? ''));
  }
}
