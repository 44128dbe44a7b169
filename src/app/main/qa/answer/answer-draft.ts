import { signal } from '@angular/core';
import type { QaAnswer } from '../../../../../contract/qa/answer';
import { KeptForm } from '../../../service/kept-form';
import { maybeDone } from '../../../service/request-id';
import { KeptSoon } from '../../../utils/kept-soon';
import { plainText } from '../../../utils/plain-text';

/** Reading the whole text at every key would hold up the next one. */
const keptWithin = 600;
const nothing = '<p><br></p>';
const noAnswer = { id: '', content: '', is_visit: '0' } as const;
/** Its words and pictures, however their markup is written. */
const saidIn = (html: string) => plainText(html.replace(/<img\b[^<>]*?\ssrc="([^"]*)"[^<>]*>/g, '$1'));

/** What is being written for a question. After a crash it's there again; whoever leaves without saving gives it up. */
export class AnswerDraft {
  private readonly form = new KeptForm();
  private readonly copy = new KeptSoon(() => {
    const html = this.html();
    const text = html === nothing ? '' : html;
    this.form.set(0, text);
    this.form.set(2, text && this.answerId);
  }, keptWithin);
  private html = (): string => '';
  private isDirty = false;
  /** The answer that is changed; "" for a new one. */
  private answerId = '';
  /** What it says, as far as this phone knows. */
  private known = '';
  private carried?: readonly string[] | undefined;
  /** For the editor to begin with. */
  readonly content = signal('');
  /** Whether others may pay to read the answer. */
  readonly isVisit = signal(false);

  /** For `sendOnce`. */
  readonly work: string;

  constructor(questionId: string) {
    this.work = `answer to ${questionId}`;
  }

  begin({ id, content, is_visit }: Pick<QaAnswer, 'id' | 'content' | 'is_visit'> = noAnswer): void {
    this.form.begin(this.work);
    if (this.carried) this.form.fields.set(this.carried);
    this.carried = undefined;
    const [text, visit, changed] = [0, 1, 2].map((place) => this.form.field(place)) as [string, string, string];
    this.answerId = id;
    this.known = content;
    this.isDirty = !!text || !!visit;
    // Another phone has published this one meanwhile: neither text may be lost. Or it was this phone, which hasn't heard.
    const isOther = !!text && changed !== id && !maybeDone(this.work) && saidIn(text) !== saidIn(content);
    this.content.set(isOther ? content + text : text || content);
    this.isVisit.set(visit ? visit === '1' : is_visit === '1');
  }

  /** Takes in what another phone has made of the answer since `text` was begun, and says whether there was anything. */
  takeIn({ content }: Pick<QaAnswer, 'content'>, text: string): boolean {
    const [present, known, own] = [content, this.known, text].map(saidIn);
    const isBegun = own !== known;
    if (content === this.known || (isBegun && own === present) || maybeDone(this.work)) return false;
    this.known = content;
    this.content.set(isBegun ? content + text : content);
    this.copy.note();
    return true;
  }

  /** What its writer has begun goes on with the answer that comes next, which may be there before this is stored. */
  carryOn(): void {
    this.copy.now();
    this.carried = this.form.fields();
  }

  note(html: () => string): void {
    this.isDirty = true;
    this.html = html;
    this.copy.note();
  }

  toggleVisit(): void {
    this.isDirty = true;
    this.isVisit.update((isVisit) => !isVisit);
    this.form.set(1, this.isVisit() ? '1' : '0');
  }

  /** Whether something would be lost. */
  isChanged(html = ''): boolean {
    return this.isDirty && !!html && html !== nothing;
  }

  end(): void {
    this.copy.forget();
    this.form.end();
  }
}
