import { effect, signal } from '@angular/core';
import { keepOwn, ownItems, whenWriterChanges } from '../utils/own-items';

const kept = 10;

/**
 * The fields of a small form. What was typed waits there for the next visit, also after a crash, until it is sent.
 *   protected readonly form = new KeptForm();
 *   ngOnInit() { this.form.begin(`rating of ${this.groupId()}`); }
 *   <textarea [ngModel]="form.field(0)" (ngModelChange)="form.set(0, $event)"></textarea>
 */
export class KeptForm {
  readonly fields = signal<readonly string[]>([]);
  private readonly name = signal('');
  private workId = '';

  constructor() {
    whenWriterChanges(() => this.name() && this.begin(this.name()));
    effect(() => {
      const [name, fields] = [this.name(), this.fields()];
      if (!name) return;
      // Who empties a form begins something else.
      const isBegun = fields.some(Boolean);
      if (!isBegun) this.workId = newId();
      const form = { name, work: this.workId, fields };
      keepOwn('form_drafts', isBegun ? [...formsBut(name), form].slice(-kept) : formsBut(name));
    });
  }

  /** What is being done with it, for `sendOnce`. */
  get work(): string {
    return `${this.name()} ${this.workId}`;
  }

  begin(name: string): void {
    const form = ownItems('form_drafts').find((one) => one.name === name);
    this.workId = form?.work ?? newId();
    this.fields.set(form?.fields ?? []);
    this.name.set(name);
  }

  field(index: number): string {
    return this.fields()[index] ?? '';
  }

  set(index: number, text: string): void {
    this.fields.update((fields) =>
      Array.from({ length: Math.max(fields.length, index + 1) }, (_, place) =>
        place === index ? text : (fields[place] ?? ''),
      ),
    );
  }

  /** Once it is sent. At once: its dialog may close now, and its effects with it. */
  end(): void {
    keepOwn('form_drafts', formsBut(this.name()));
    this.name.set('');
  }
}

const newId = () => String(Math.random());
const formsBut = (name: string) => ownItems('form_drafts').filter((form) => form.name !== name);
