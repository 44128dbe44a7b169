import { DestroyRef, inject, signal } from '@angular/core';
import { KeptForm } from '../../../service/kept-form';

/** Reading the whole text at every key would hold up the next one. */
const keptAfter = 600;
const nothing = '<p><br></p>';

/** What is being written for a question. After a crash it's there again; whoever leaves without saving gives it up. */
export class AnswerDraft {
  private readonly form = new KeptForm();
  private timer?: ReturnType<typeof setTimeout>;
  private isDirty = false;
  /** For the editor to begin with. */
  readonly content = signal('');
  /** Whether others may pay to read the answer. */
  readonly isVisit = signal(false);

  constructor(private readonly questionId: string) {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  begin(content: string, isVisit: boolean): void {
    this.form.begin(`answer to ${this.questionId}`);
    const [text, visit] = [this.form.field(0), this.form.field(1)];
    this.isDirty = !!text || !!visit;
    this.content.set(text || content);
    this.isVisit.set(visit ? visit === '1' : isVisit);
  }

  note(html: () => string): void {
    this.isDirty = true;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      const text = html();
      this.form.set(0, text === nothing ? '' : text);
    }, keptAfter);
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
    clearTimeout(this.timer);
    this.form.end();
  }
}
