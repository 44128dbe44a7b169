import { Component, DestroyRef, effect, inject, input, signal } from '@angular/core';

/** Milliseconds: before something that may pass by itself is worth a word, and how long one listens to a text. */
const lasting = 1000;
const pause = 1500;
const character = 150;
const longest = 10_000;

/**
 * Where people talk, who can't see the screen hears the newest that somebody else has said: neither what stood there when
 * the room opened nor what a scroll brings, and where much is said no more than one can hear.
 *   <app-newest-said [rows]="rows()" [wordsOf]="wordsOf" />
 */
@Component({
  selector: 'app-newest-said',
  template: `
    <p class="heard" role="status">
      @for (words of said(); track words) {
        {{ words.text }}
      }
    </p>
  `,
  styles: ':host { position: absolute; }',
})
export class NewestSaidComponent<Row extends { readonly key: string }> {
  readonly rows = input.required<readonly Row[]>();
  /** What is heard of a row; "" of one's own. */
  readonly wordsOf = input.required<(row: Row) => string>();
  /** What becomes of one's own last words, such as that they wait. */
  readonly note = input('');

  /** A list, so that the same words are heard again. */
  protected readonly said = signal<readonly { text: string }[]>([]);
  private heard?: string | undefined;
  private freeAt = 0;
  private turn?: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    effect(() => {
      const last = this.rows().at(-1)?.key;
      if (this.heard === undefined) this.heard = last;
      else if (last !== this.heard)
        this.turn ??= setTimeout(() => this.listen(), Math.max(0, this.freeAt - Date.now()));
    });
    effect((onCleanup) => {
      const note = this.note();
      const lasts = note ? setTimeout(() => this.say(note), lasting) : undefined;
      onCleanup(() => {
        clearTimeout(lasts);
        // Whoever reads on there mustn't find what is no longer true.
        this.said.update((said) => said.filter(({ text }) => text !== note));
      });
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.turn));
  }

  private listen(): void {
    this.turn = undefined;
    const rows = this.rows();
    const place = rows.findLastIndex(({ key }) => key === this.heard);
    this.heard = rows.at(-1)?.key;
    // What was heard last may have been taken back.
    if (place < 0) return;
    for (const row of rows.slice(place + 1).reverse()) {
      const words = this.wordsOf()(row);
      if (words) return this.say(words);
    }
  }

  private say(text: string): void {
    this.said.set([{ text }]);
    this.freeAt = Date.now() + Math.min(longest, pause + character * text.length);
  }
}
