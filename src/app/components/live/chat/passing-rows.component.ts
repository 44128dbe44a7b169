import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  contentChild,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  type TemplateRef,
  untracked,
  viewChild,
} from '@angular/core';
import { RowOfDirective } from '../../long-list/row-of.directive';

interface Keyed {
  readonly key: string;
}

/** A row in the document. One that has gone by gives its place to a new one: to fill it costs less than to build it. */
interface Place<Row> {
  readonly id: number;
  readonly row: Row;
}

/** Rows are at least about so high: a screen full of them stands in the document, and more for those who read back. */
const lowestRow = 40;
/** So many points before the first or the last row there more come. */
const ahead = 800;
/** The reader is at the end while less than this is hidden. */
const atEnd = 40;

const isSame = (rows: readonly Keyed[], others: readonly Keyed[]): boolean =>
  rows.length === others.length && rows.every((row, index) => row === others[index]);

/** Behind the last of these rows. */
function endOf(shown: readonly Keyed[], rows: readonly Keyed[]): number {
  const keys = new Set(shown.map(({ key }) => key));
  return rows.findLastIndex(({ key }) => keys.has(key)) + 1;
}

/**
 * Rows that go by, the newest at the bottom. The browser itself keeps the end in view, so that a row costs no more than
 * to draw it. Whoever reads further up has everything stand still, and finds what came meanwhile below it.
 */
@Component({
  selector: 'app-passing-rows',
  imports: [NgTemplateOutlet],
  template: `
    <div #scroller class="scroller">
      <div class="rows">
        <ng-content select="[head]" />
        @for (place of places(); track place.id) {
          <ng-container [ngTemplateOutlet]="template()" [ngTemplateOutletContext]="{ $implicit: place.row }" />
        }
      </div>
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      contain: strict;
    }
    .scroller {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column-reverse;
      overflow-y: auto;
      overscroll-behavior: contain;
      overflow-anchor: none;
    }
    .rows {
      flex: none;
    }
  `,
})
export class PassingRowsComponent<Row extends Keyed> {
  readonly rows = input.required<readonly Row[]>();
  readonly isAtEnd = signal(true);

  private readonly row = contentChild.required<RowOfDirective<Row>>(RowOfDirective);
  /** Without their numbers, which change with each new row. */
  protected readonly template = computed<TemplateRef<{ $implicit: Row }>>(() => this.row().template);
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');
  private readonly injector = inject(Injector);
  private readonly screenful = Math.ceil(innerHeight / lowestRow);
  /** Of the rows in the document. */
  private readonly length = signal(this.screenful);
  protected readonly shown = linkedSignal<{ rows: readonly Row[]; isAtEnd: boolean; length: number }, readonly Row[]>({
    source: () => ({ rows: this.rows(), isAtEnd: this.isAtEnd(), length: this.length() }),
    computation: ({ rows, isAtEnd, length }, before) => {
      const end = isAtEnd ? rows.length : endOf(before?.value ?? [], rows);
      return rows.slice(Math.max(0, end - length), end);
    },
    equal: isSame,
  });
  protected readonly places = linkedSignal<readonly Row[], readonly Place<Row>[]>({
    source: this.shown,
    computation: (rows, before) => {
      const keys = new Set(rows.map(({ key }) => key));
      const known = new Map(before?.value.map((place) => [place.row.key, place]));
      const free = (before?.value ?? []).filter(({ row }) => !keys.has(row.key));
      return rows.map((row) => ({ id: (known.get(row.key) ?? free.shift())?.id ?? this.built++, row }));
    },
  });
  private built = 0;
  private offset = 0;
  private isTouched = false;

  constructor() {
    const ends = new AbortController();
    inject(DestroyRef).onDestroy(() => ends.abort());
    // Not in the template: from there every step of a scroll would have all rows checked anew.
    afterNextRender(() => {
      const listen = (event: string, react: () => void) =>
        this.scroller().nativeElement.addEventListener(event, react, { passive: true, signal: ends.signal });
      listen('scroll', () => this.onScroll());
      listen('touchstart', () => (this.isTouched = true));
      for (const event of ['touchend', 'touchcancel']) listen(event, () => (this.isTouched = false));
    });
    afterRenderEffect(() => {
      this.shown();
      // Not quite at the end, and not on the way from it.
      if (untracked(this.isAtEnd) && this.offset && !this.isTouched) this.scrollToEnd();
    });
  }

  scrollToEnd(): void {
    this.isAtEnd.set(true);
    this.length.set(this.screenful);
    this.scroller().nativeElement.scrollTop = 0;
  }

  /** Offsets are counted from the end, upwards. */
  private onScroll(): void {
    const { scrollTop, scrollHeight, clientHeight } = this.scroller().nativeElement;
    const [rows, shown] = [this.rows(), this.shown()];
    const hasLater = rows.at(-1) !== shown.at(-1);
    this.offset = scrollTop;
    this.isAtEnd.set(scrollTop > -atEnd && !hasLater);
    if (this.isAtEnd()) return this.length.set(this.screenful);
    if (hasLater && scrollTop > -ahead) this.showLater();
    if (rows[0] !== shown[0] && scrollHeight - clientHeight + scrollTop < ahead)
      this.length.update((length) => length + this.screenful);
  }

  /** Below what is being read, which stays where it is. */
  private showLater(): void {
    const { nativeElement: scroller } = this.scroller();
    const { scrollHeight } = scroller;
    const [rows, shown] = [this.rows(), this.shown()];
    const end = endOf(shown, rows);
    this.length.update((length) => length + this.screenful);
    this.shown.set(rows.slice(Math.max(0, end - shown.length), end + this.screenful));
    const keepPlace = () => (scroller.scrollTop -= scroller.scrollHeight - scrollHeight);
    afterNextRender({ mixedReadWrite: keepPlace }, { injector: this.injector });
  }
}
