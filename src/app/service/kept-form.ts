import { DestroyRef, effect, inject, Injector, signal, untracked, type WritableSignal } from '@angular/core';
import { keepOwn, ownItems, whenWriterChanges } from '../utils/own-items';

const kept = 10;

/** What was typed, and what it is for the server. */
export interface Begun {
  fields: readonly string[];
  workId?: string;
}

/**
 * The fields of a small form. What was typed waits there for its writer's next visit, also after a crash, until it is
 * sent. For texts alone:
 *   protected readonly form = new KeptForm();
 *   ngOnInit() { this.form.begin(`rating of ${this.groupId()}`); }
 *   <textarea [ngModel]="form.field(0)" (ngModelChange)="form.set(0, $event)"></textarea>
 * For a form that has signals of its own, also for switches and lists:
 *   constructor() { this.form.follow('new circle', [this.name, this.isPrivate]); }
 */
export class KeptForm {
  readonly fields = signal<readonly string[]>([]);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly name = signal('');
  /** What it changes, if anything. */
  private readonly present = signal<readonly string[]>([]);
  private workId = '';
  private show: () => void = () => undefined;

  constructor() {
    whenWriterChanges(() => this.name() && this.begin(this.name()));
    effect(() => this.keep());
  }

  /** What is being done with it, for `sendOnce`. */
  get work(): string {
    return `${this.name()} ${this.workId}`;
  }

  begin(name: string): void {
    const form = ownItems('form_drafts').find((one) => one.name === name);
    this.workId = form?.work ?? newId();
    this.present.set([]);
    this.fields.set(form?.fields ?? []);
    this.name.set(name);
    this.show();
  }

  /**
   * For a form that changes what was said before: it stands there unless something was begun, and only what differs from
   * it is kept. Next time there may be something else.
   */
  beginWith(present: readonly string[]): void {
    this.present.set(present);
    if (!this.fields().some(Boolean)) this.fields.set(present);
  }

  /**
   * Keeps what differs from the present values, and brings back what was begun. `isEdit`: the form changes something that
   * exists, and who leaves it without saving gives his changes up.
   */
  follow(name: string, values: readonly WritableSignal<unknown>[], { isEdit = false } = {}): void {
    const texts = () => values.map((value) => JSON.stringify(value()));
    const first = untracked(texts);
    this.show = () =>
      values.forEach((value, index) => {
        const text = this.field(index) || (first[index] ?? '""');
        if (text !== JSON.stringify(value())) value.set(JSON.parse(text));
      });
    this.begin(name);
    effect(() => this.fields.set(texts().map((text, index) => (text === first[index] ? '' : text))), {
      injector: this.injector,
    });
    if (isEdit) this.destroyRef.onDestroy(() => this.end());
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

  /** What stands there. `goOn` brings it back after something else was written. */
  begun(): Begun {
    return { fields: this.fields(), workId: this.workId };
  }

  /** With something else than what stood there. Kept at once: its page may have gone, and its effects with it. */
  goOn({ fields, workId = newId() }: Begun): void {
    this.workId = workId;
    this.fields.set(fields);
    this.keep();
  }

  /** Once it is sent. At once: its dialog may close now, and its effects with it. */
  end(): void {
    dropForm(this.name());
    this.name.set('');
  }

  private keep(): void {
    const [name, fields] = [this.name(), this.fields()];
    if (!name) return;
    // Who empties a form begins something else.
    const present = this.present();
    const isBegun = fields.some(Boolean) && fields.some((field, place) => field !== (present[place] ?? ''));
    if (!isBegun) this.workId = newId();
    const form = { name, work: this.workId, fields };
    keepOwn('form_drafts', isBegun ? [...formsBut(name), form].slice(-kept) : formsBut(name));
  }
}

/** For whoever sends a form that another page holds. */
export const dropForm = (name: string): void => void keepOwn('form_drafts', formsBut(name));

const newId = () => String(Math.random());
const formsBut = (name: string) => ownItems('form_drafts').filter((form) => form.name !== name);
