import { effect, signal } from '@angular/core';
import { storage } from '../utils/storage';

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

  constructor() {
    effect(() => {
      const [name, fields] = [this.name(), this.fields()];
      if (!name) return;
      const isBegun = fields.some(Boolean);
      storage.write('form_drafts', isBegun ? [...formsBut(name), { name, fields }].slice(-kept) : formsBut(name));
    });
  }

  begin(name: string): void {
    this.fields.set(storage.read('form_drafts').find((form) => form.name === name)?.fields ?? []);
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
    storage.write('form_drafts', formsBut(this.name()));
    this.name.set('');
  }
}

const formsBut = (name: string) => storage.read('form_drafts').filter((form) => form.name !== name);
