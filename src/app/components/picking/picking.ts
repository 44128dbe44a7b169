import { signal, type Signal } from '@angular/core';

/** A record that was chosen says so itself: openers and stored drafts know it by that. */
export type Picked<Row> = Row & { isselected: '1' };

interface PickingOptions<Row> {
  rows: Signal<readonly Row[]>;
  idOf: (row: Row) => string;
  /** A tap on one takes the mark off the others, and the chosen one keeps its own. */
  isSingle?: () => boolean;
}

/**
 * Which rows of a picker are marked.
 *   protected readonly picking = new Picking({ rows: this.list.items, idOf: ({ id }) => id });
 */
export class Picking<Row extends object> {
  private readonly ids = signal<ReadonlySet<string>>(new Set());

  constructor(private readonly options: PickingOptions<Row>) {}

  mark(ids: Iterable<string>): void {
    this.ids.set(new Set(ids));
  }

  has(row: Row): boolean {
    return this.ids().has(this.options.idOf(row));
  }

  toggle(row: Row): void {
    const id = this.options.idOf(row);
    const others = [...this.ids()].filter((other) => other !== id);
    if (this.options.isSingle?.()) this.mark([id]);
    else this.mark(others.length < this.ids().size ? others : [...others, id]);
  }

  /** The marked rows, in the list's order. */
  answer(): Picked<Row>[] {
    return this.options
      .rows()
      .filter((row) => this.has(row))
      .map((row) => ({ ...row, isselected: '1' }));
  }
}
