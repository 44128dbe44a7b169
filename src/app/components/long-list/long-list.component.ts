import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  contentChild,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { whenAwake } from '../../utils/coming-back';
import { firstScreenShown, isTimeFor } from '../../utils/first-screen';
import { onceSeen } from '../../utils/once-seen';
import type { Gesture, PagedList } from '../../utils/paged-list';
import { Flight } from '../../utils/thrown';
import { ListStateComponent } from '../common/list-state/list-state.component';
import { ListTailComponent } from '../common/list-tail/list-tail.component';
import { ListRowComponent } from './list-row.component';
import { keepWindow, lineIds, type ListWindow, moveWindow, nowhere, rowAt } from './list-window';
import { PullComponent } from './pull.component';
import { ReadPlace } from './read-place';
import { RowOfDirective } from './row-of.directive';

/**
 * The likely height of a row that has not stood in the document yet: too much would leave a gap while the list flies
 * past. With less than `ahead` rows left to build the list asks for the next page.
 */
const shapes = {
  post: { height: 320, ahead: 6 },
  person: { height: 56, ahead: 16 },
  media: { height: 96, ahead: 12 },
  twin: { height: 248, ahead: 6 },
  card: { height: 180, ahead: 8 },
  news: { height: 88, ahead: 12 },
};
/**
 * A page that failed or brought nothing is asked for again by scrolling, but not at every step of it. The list's end
 * itself moves the screen by a line when it says that it loads.
 */
const askAgainAfter = { time: 1000, way: 100 };

/** Nobody reads the last strip of a row at the upper edge, where a menu may stick over it. */
const unread = 80;

/** After so long without a reader there are other posts. */
const longSleep = 300_000;

/** What stands in one line of the list: an entry, or two cards side by side. */
type Line<Entry> = Entry | readonly Entry[];

/**
 * A list, however long: only the rows around the screen stand in the document, the others keep their place. It stands
 * anywhere in an `ion-content`, is pulled to refresh, asks for the next page by itself and shows the list's faces.
 *   <app-long-list [list]="people" shape="person">
 *     <ng-template [rowOf]="people" let-user let-index="index"><app-user-row [user]="user" /></ng-template>
 *   </app-long-list>
 * What a row shows must live on its record, because rows far from the screen are built anew. Pictures in rows take
 * `[calmSrc]` instead of `[src]`: they aren't loaded while the list flies past. A button between the tags is the next
 * step of an empty list.
 */
@Component({
  selector: 'app-long-list',
  imports: [ListStateComponent, ListTailComponent, ListRowComponent, NgTemplateOutlet, PullComponent],
  templateUrl: './long-list.component.html',
  styleUrl: './long-list.component.css',
  host: { '[class.flat]': 'isFlat()', '[class.bare]': 'isBare()' },
})
export class LongListComponent<Entry extends object> {
  readonly list = input.required<PagedList<Entry>>();
  /** What a row looks like while it is on its way. */
  readonly shape = input<keyof typeof shapes>('post');
  /** The template of a row, for whom it was handed to; others put it between the tags. */
  readonly row = input<RowOfDirective<Entry>>();
  /** So many of the first rows stand elsewhere on the page. */
  readonly skip = input(0);
  /** Leaves out rows. Pages are asked for until the others fill the screen. */
  readonly only = input<(entry: Entry) => boolean>();
  /** False where the page has a pull-to-refresh of its own, or several lists. */
  readonly pull = input(true);
  /** What an empty list says. */
  readonly msg = input('');
  /** The list is about to be refreshed: what stands beside it may be, too. */
  readonly pulled = output<void>();

  /** So far down that nothing above the list is near the screen. */
  readonly isFarDown = computed(() => this.window().start > 0);

  protected readonly isTimeFor = isTimeFor;
  /** The rows share one card; others are cards of their own. */
  protected readonly isFlat = computed(() => !['post', 'twin', 'card'].includes(this.shape()));
  protected readonly isBare = computed(() => {
    const { items, state, isForOwner } = this.list();
    return !items().length && (state() === 'shown' || state() === 'failed' || (isForOwner && state() === 'waiting'));
  });
  private readonly items = computed<readonly Line<Entry>[]>(() => {
    const items = this.list().items().slice(this.skip());
    const only = this.only();
    const shown = only ? items.filter(only) : items;
    return this.shape() === 'twin' ? this.inPairs(shown) : shown;
  });
  private readonly ownRow = contentChild(RowOfDirective);
  protected readonly rowTemplate = computed(() => (this.row() ?? this.ownRow())?.template);
  protected readonly window = linkedSignal<readonly Line<Entry>[], ListWindow>({
    source: this.items,
    computation: (items, before) => {
      const known = before?.source.map((line) => this.idOf(line)) ?? [];
      const rows = lineIds(
        items.map((line) => this.idsOf(line)),
        known,
      );
      const height = (row: number) => this.heightOf(items[row]);
      const read = this.list().keepsPlace ? this.read?.id : undefined;
      return keepWindow(before?.value ?? nowhere, known, rows, height, read);
    },
  });
  protected readonly rows = computed(() => this.items().slice(this.window().start, this.window().end));
  protected readonly below = computed(() => {
    const items = this.items();
    let height = 0;
    for (let row = this.window().end; row < items.length; row++) {
      const known = this.heights.get(items[row] as Line<Entry>);
      if (!known) break;
      height += known;
    }
    return height;
  });

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly heights = new WeakMap<Line<Entry>, number>();
  private readonly pairs = new WeakMap<Entry, readonly Entry[]>();
  private scroller?: HTMLElement;
  private readonly flight = new Flight();
  private nextFrame = 0;
  private asked: { at: number; top: number; length: number; list?: PagedList<Entry> } = { at: 0, top: 0, length: -1 };
  private drawn?: readonly Line<Entry>[];
  private read?: ReadPlace;
  /** The rows among which its reader has his place. */
  private settled?: readonly Line<Entry>[];
  /** Rows have been built above him whose height was a guess. */
  private isUnsure = false;
  /** To ask each row for its height in every frame would cost a flying list of small rows as much as building one. */
  private isMeasured = false;

  constructor() {
    const end = new AbortController();
    inject(DestroyRef).onDestroy(() => {
      end.abort();
      cancelAnimationFrame(this.nextFrame);
      this.flight.end();
    });
    afterNextRender(() => {
      if (!this.rowTemplate())
        throw new Error('<app-long-list> needs an <ng-template [rowOf]="list" let-entry> for its rows.');
      void this.followScrolling(end.signal);
    });
    // Runs before the rows change in the document.
    effect(() => {
      if (this.items() !== this.settled && this.list().keepsPlace) this.read?.hold();
    });
    afterRenderEffect(() => {
      this.drawn = this.rows();
      this.isMeasured = false;
      if (this.drawn.length) firstScreenShown();
      this.settle();
      this.look();
    });
    const wakeUp = onceSeen(() => this.isScrolled() || this.list().wakeUp(() => !this.isScrolled()));
    whenAwake(() => this.list().isFeed && wakeUp(), longSleep);
  }

  isScrolled(): boolean {
    return !!this.scroller?.scrollTop;
  }

  protected refresh(gesture: Gesture): void {
    this.pulled.emit();
    this.list().refresh(gesture);
  }

  protected isComing(row: number): boolean {
    const { coming } = this.window();
    return !!coming && coming.from <= row && row < coming.to;
  }

  /** A pair that stays is the same object: its cards are not drawn anew when others come. */
  private inPairs(items: readonly Entry[]): readonly Entry[][] {
    const pairs = [];
    for (let place = 0; place < items.length; place += 2) {
      const [first, second] = items.slice(place, place + 2) as [Entry, Entry?];
      const known = this.pairs.get(first);
      const pair = known && known[1] === second ? known : second ? [first, second] : [first];
      this.pairs.set(first, pair);
      pairs.push(pair);
    }
    return pairs as Entry[][];
  }

  private async followScrolling(end: AbortSignal): Promise<void> {
    this.scroller = await this.element.closest('ion-content')?.getScrollElement();
    if (!this.scroller || end.aborted) return;
    this.read = new ReadPlace(this.scroller);
    this.scroller.addEventListener('scroll', () => this.look(), { passive: true, signal: end });
    // A hidden page has no height; when it comes back, or is turned, the list goes on from where it was.
    const size = new ResizeObserver(() => {
      this.isMeasured = false;
      this.settle();
      this.look();
    });
    size.observe(this.scroller);
    size.observe(this.element);
    end.addEventListener('abort', () => size.disconnect());
  }

  private look(): void {
    this.nextFrame ||= requestAnimationFrame(() => {
      this.nextFrame = 0;
      this.move();
    });
  }

  /** First reads what stands where, then changes it: the browser lays the page out once a frame. */
  private move(): void {
    // A busy phone may not have drawn the last step yet; once it has, the list looks again.
    if (this.drawn !== this.rows()) return;
    this.settle();
    const screen = this.screen();
    if (!this.scroller || !screen) return this.flight.end();
    if (this.flight.isGoingOn(this.scroller.scrollTop)) this.look();
    const items = this.items();
    const before = this.window();
    const height = (row: number) => this.heightOf(items[row]);
    if (!this.isMeasured) this.measure(items, before.start);
    const { row, hidden } = rowAt(before, screen.top + unread, height);
    this.read?.note(screen.top > 0 && items[row] ? this.idOf(items[row]) : undefined, hidden - unread);
    const after = moveWindow(before, screen, items.length, height);
    const from = before.coming?.from === before.start ? before.coming.to : before.start;
    this.isUnsure ||= items.slice(after.start, from).some((line) => !this.heights.has(line));
    if (this.isUnsure) this.read?.hold();
    if (after !== before) this.window.set(after);
    if (items.length - after.end < shapes[this.shape()].ahead)
      this.askForMore(this.list().items().length, this.scroller.scrollTop);
  }

  /** Rows have come or gone above what somebody reads, or are higher than it was likely, perhaps under another page. */
  private settle(): void {
    const [items, rows] = [this.items(), this.rows()];
    if (this.drawn !== rows || !this.read) return;
    if (this.settled === items ? this.isUnsure : this.list().keepsPlace) {
      if (!this.screen()) return;
      const { id = '' } = this.read;
      const place = rows.findIndex((line) => this.idsOf(line).includes(id));
      this.read.keep(this.element.querySelectorAll(':scope > app-list-row')[place]);
    }
    this.read.letGo();
    this.settled = items;
    this.isUnsure = false;
  }

  private screen() {
    const view = this.scroller?.getBoundingClientRect();
    if (!view?.height || !this.element.offsetWidth) return undefined;
    const top = view.top - this.element.getBoundingClientRect().top;
    return { top, bottom: top + view.height };
  }

  private measure(items: readonly Line<Entry>[], start: number): void {
    this.element.querySelectorAll<HTMLElement>(':scope > app-list-row').forEach((row, index) => {
      const entry = items[start + index];
      const height = row.offsetHeight;
      if (entry && height) this.heights.set(entry, height);
    });
    this.isMeasured = true;
  }

  private askForMore(length: number, top: number): void {
    const { asked } = this;
    const isMovedOn = Math.abs(top - asked.top) > askAgainAfter.way && Date.now() - asked.at > askAgainAfter.time;
    const list = this.list();
    const isAsked = asked.length === length && asked.list === list;
    if (!length || (isAsked && !isMovedOn) || list.more() === 'loading') return;
    this.asked = { at: Date.now(), top, length, list };
    list.next();
  }

  /** Two cards in a line go by the first one. */
  private idOf(line: Line<Entry>): string {
    return this.idsOf(line)[0] ?? '';
  }

  private idsOf(line: Line<Entry>): string[] {
    const entries = Array.isArray(line) ? (line as readonly Entry[]) : [line as Entry];
    return entries.map(this.list().idOf);
  }

  private heightOf(entry?: Line<Entry>): number {
    return (entry && this.heights.get(entry)) ?? shapes[this.shape()].height;
  }
}
