import { computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { concatMap, EMPTY, type Observable, range, type Subscription, switchMap, timer, toArray } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { whenOnline } from './coming-back';
import { mayPass } from './error-codes';
import { whenGrownOld } from './grown-old';
import { quiet, quietly } from './quietly';
import { storage } from './storage';

/** A pull-to-refresh or an infinite scroll. It is completed when its answer is there. */
export type Gesture = { target: EventTarget | null } | undefined;

export interface PagedListOptions<Item> {
  /** Asks for one page, from 1. */
  load: (page: number, isRefresh: boolean) => Observable<ApiResponse<Item[]>>;
  idOf: (item: Item) => string;
  /** What becomes of an answer before it is shown, and what else follows from it. */
  arrange?: (items: Item[], page: number, isRefresh: boolean) => Item[];
  /** An empty first page leaves the rows that stand there, as after a search without hits. */
  keepsRows?: boolean;
  /** How long a pulled refresh waits before it asks. */
  refreshDelay?: number;
  /** A gesture ends after this time in any case, though its answer still counts. */
  gestureWithin?: number;
  /** Nothing follows these rows: until it is refreshed, the list asks no further. */
  isWhole?: (items: readonly Item[]) => boolean;
  /** An empty page isn't counted: scrolling asks for the same one again, and finds what has come by then. */
  asksEmptyPageAgain?: boolean;
  /**
   * All loaded pages are asked for again when the list has grown old and is seen again, or by this function. A "feed" stays
   * as it was for who reads on in it, and begins anew for who wakes up at its top; what is new joins the others by "itself".
   */
  renews?: 'feed' | 'itself' | (() => void);
}

/** With fewer rows left a list may be too short to be scrolled for more. */
const fewRows = 10;

const isSameRows = (before: readonly unknown[], rows: readonly unknown[]): boolean =>
  before.length === rows.length && before.every((row, place) => row === rows[place]);

export type ListState = 'waiting' | 'loading' | 'shown' | 'failed';

/**
 * A list that grows page by page: one request at a time, answers of an older refresh or keyword dropped, a failed page
 * asked for again, no row twice. Made in a constructor or a field, it ends with its page. What has grown old is asked for
 * anew when the page is seen again.
 */
export class PagedList<Item> {
  /** The rows, in the server's order. */
  readonly items = signal<readonly Item[]>([], { equal: isSameRows });
  /** "waiting" until somebody asks, "failed" only while there is nothing to show. */
  readonly state = signal<ListState>('waiting');
  /** The answer is there, and has no rows. */
  readonly isEmpty = computed(() => this.state() === 'shown' && !this.items().length);
  /** Guests have none, and are asked to sign in: `ownList` says so. */
  isForOwner = false;
  /** The last page that was answered. */
  readonly page = signal(0);
  /** Why the server has refused the list; "" when the line was lost. */
  readonly refusal = signal('');
  /** What it says there may have passed at the next try: a fault, or a login that has expired. */
  readonly isFault = signal(false);
  /** A further page is on its way, or has failed and can be asked for again. */
  readonly more = signal<'idle' | 'loading' | 'failed'>('idle');

  /** The rows have changed by themselves: whoever reads further down stays where he is. */
  keepsPlace = false;
  readonly idOf: (item: Item) => string;
  readonly isFeed: boolean;

  private readonly ends = takeUntilDestroyed<ApiResponse<Item[]>>(inject(DestroyRef));
  private readonly isNew: () => void;
  private looking?: Subscription;
  private pagesWithRows = 0;
  private generation = 0;
  private isBusy = false;
  /** A phone that wakes up has no line yet: what was asked for then is asked for again. */
  private missed?: (() => boolean) | undefined;
  /** The last page was empty. Scrolling asks for it again all the same: there may be new rows by then. */
  private isAtEnd = false;
  /** An answer that was on its way still has what was taken out meanwhile. */
  private readonly removals: ((item: Item) => boolean)[] = [];

  constructor(private readonly options: PagedListOptions<Item>) {
    this.idOf = options.idOf;
    this.isFeed = options.renews === 'feed';
    const renewsAll = !options.renews || typeof options.renews === 'function';
    this.isNew = renewsAll
      ? whenGrownOld(
          () => this.looking?.closed === false || this.lookAgain(),
          () => this.isForOwner,
        )
      : () => undefined;
    whenOnline(() => {
      if (this.state() === 'failed') this.lookAgain();
      else if (this.more() === 'failed') this.next();
      else if (this.missed) this.wakeUp(this.missed);
    });
  }

  /** The first page, at once. Also for a new keyword: with `clear` the old rows go first. */
  start({ clear = false } = {}): void {
    if (clear) this.items.set([]);
    this.ask(1, true, undefined, 0);
  }

  /** A pulled refresh: the rows stay until the new ones are there. */
  refresh(gesture?: Gesture): void {
    this.ask(1, true, gesture, this.options.refreshDelay ?? 0);
  }

  /** The next page, unless something is on its way or there is nothing to go on from. */
  next(gesture?: Gesture): void {
    const items = this.items();
    if (this.isBusy || !items.length || this.options.isWhole?.(items)) complete(gesture);
    else this.ask(this.page() + 1, false, gesture, 0);
  }

  /** Takes out what the reader doesn't want to see any more. When that leaves few rows, or none, others come. */
  remove(isMeant: (item: Item) => boolean): void {
    this.removals.push(isMeant);
    const left = this.items().filter((item) => !isMeant(item));
    if (left.length === this.items().length) return;
    this.items.set(left);
    if (left.length >= fewRows) return;
    if (!this.isBusy && !this.isAtEnd) this.ask(this.page() + 1, false, undefined, 0);
    else if (this.isBusy && !left.length) this.state.set('loading');
  }

  /**
   * Asks for the loaded pages again, after a login above the list. The rows stay where they are: when they are shared
   * records, asking alone has brought them up to date.
   */
  renew(): void {
    this.loadedPages().subscribe({ error: () => undefined });
  }

  /** Puts what is true now into the place of the loaded pages, without a word. Who reads on in them keeps his place. */
  lookAgain(): void {
    const { renews } = this.options;
    if (this.state() === 'failed') return quietly(() => this.start());
    if (typeof renews === 'function') return quietly(renews);
    const [generation, last] = [this.generation, this.page()];
    if (this.state() !== 'shown' || this.isBusy) return;
    // An answer that is on its way may not know why somebody looks again.
    this.looking?.unsubscribe();
    const left = this.leavingOut();
    this.looking = this.loadedPages()
      .pipe(toArray())
      .subscribe({
        next: (answers) => {
          const isLate = generation !== this.generation || this.isBusy || this.page() !== last;
          if (isLate || answers.some(({ errcode }) => errcode !== '0')) return;
          const pages = answers.map(({ data }) => this.withKnown(left(data ?? [])));
          this.generation++;
          pages.forEach((rows, index) => this.take(rows, index + 1, !index));
          this.keepsPlace = true;
        },
        error: () => undefined,
      });
  }

  /** Puts rows that have come since the list began into their places. The others stay, and so does the screen. */
  addNewest(): void {
    this.askAside(false, (rows) => this.join(this.merged(this.options.arrange?.(rows, 1, false) ?? rows)));
  }

  /** Begins anew after a long sleep, unless its reader has moved on before the answer is there. */
  wakeUp(isAtTop: () => boolean): void {
    this.missed = undefined;
    this.askAside(
      true,
      (rows) => {
        if (!isAtTop()) return;
        this.generation++;
        this.take(this.withKnown(rows), 1, true);
      },
      () => (this.missed = isAtTop),
    );
  }

  /** Forgets everything, also what is on its way. */
  clear(): void {
    this.generation++;
    this.isBusy = false;
    this.items.set([]);
    this.page.set(0);
    this.pagesWithRows = 0;
    this.more.set('idle');
    this.state.set('waiting');
  }

  /** Rows with others among them that have come by themselves. */
  protected join(items: readonly Item[]): void {
    this.keepsPlace = true;
    this.items.set(items);
  }

  /** One after the other, for as long as nobody begins the list anew. */
  private loadedPages(): Observable<ApiResponse<Item[]>> {
    const { generation, options } = this;
    const ask = (page: number) =>
      generation === this.generation ? quiet(() => options.load(page, page === 1)) : EMPTY;
    return range(1, Math.max(1, this.pagesWithRows)).pipe(concatMap(ask), this.ends);
  }

  /** The first page, beside the rows that stand there: nobody waits for it. */
  protected askAside(isRefresh: boolean, use: (rows: Item[]) => void, lost: () => unknown = () => undefined): void {
    const generation = this.generation;
    if (this.state() !== 'shown') return;
    const left = this.leavingOut();
    quietly(() =>
      this.options
        .load(1, isRefresh)
        .pipe(this.ends)
        .subscribe({
          next: ({ errcode, data }) => {
            if (errcode === '0' && data && generation === this.generation) use(left(data));
          },
          error: lost,
        }),
    );
  }

  /** Of rows that are asked for now: those that nobody takes out until they are there. */
  private leavingOut(): (rows: Item[]) => Item[] {
    const from = this.removals.length;
    return (rows) => rows.filter((item) => !this.removals.slice(from).some((isMeant) => isMeant(item)));
  }

  /** What is as it was stays the same row, so that who reads further down keeps his place. */
  private withKnown(rows: readonly Item[]): Item[] {
    const { idOf } = this.options;
    const known = new Map(this.items().map((item) => [idOf(item), item]));
    return rows.map((row) => {
      const before = known.get(idOf(row)) ?? row;
      return before !== row && JSON.stringify(before) === JSON.stringify(row) ? before : row;
    });
  }

  private merged(newest: readonly Item[]): Item[] {
    const { idOf } = this.options;
    const items = [...this.items()];
    let place = 0;
    for (const row of newest) {
      const known = items.findIndex((item) => idOf(item) === idOf(row));
      if (known < 0) items.splice(place, 0, row);
      place = (known < 0 ? place : known) + 1;
    }
    return items;
  }

  private ask(page: number, isRefresh: boolean, gesture: Gesture, delay: number): void {
    if (this.isForOwner && !storage.read('token')) return complete(gesture);
    const generation = isRefresh ? ++this.generation : this.generation;
    this.isBusy = true;
    if (!this.items().length) this.state.set('loading');
    this.more.set(isRefresh ? 'idle' : 'loading');
    const request = () => this.options.load(page, isRefresh);
    const answers = delay ? timer(delay).pipe(switchMap(request)) : request();
    const isCurrent = () => generation === this.generation;
    const left = this.leavingOut();
    const { gestureWithin } = this.options;
    if (gesture && gestureWithin) setTimeout(() => complete(gesture), delay + gestureWithin);
    answers.pipe(this.ends).subscribe({
      next: ({ errcode, msg, data }) => {
        if (!isCurrent()) return;
        if (isRefresh) this.keepsPlace = false;
        if (errcode === '0') this.take(left(data ?? []), page, isRefresh);
        else this.fail(isRefresh, msg, mayPass(errcode));
      },
      error: () => {
        if (isCurrent()) this.fail(isRefresh);
        complete(gesture);
      },
      complete: () => complete(gesture),
    });
  }

  private take(answer: Item[], page: number, isRefresh: boolean): void {
    const { arrange, idOf, keepsRows } = this.options;
    this.refusal.set('');
    if (isRefresh) this.isNew();
    const arranged = arrange ? arrange(answer, page, isRefresh) : answer;
    const known = new Set(isRefresh ? [] : this.items().map(idOf));
    const fresh = arranged.filter((item) => !known.has(idOf(item)) && known.add(idOf(item)));
    this.isBusy = false;
    if (keepsRows && isRefresh && !answer.length && this.items().length) return;
    this.isAtEnd = !answer.length;
    if (isRefresh || answer.length) this.pagesWithRows = page;
    if (isRefresh || answer.length || !this.options.asksEmptyPageAgain) this.page.set(page);
    this.items.set(isRefresh ? fresh : [...this.items(), ...fresh]);
    this.more.set('idle');
    this.state.set('shown');
  }

  private fail(isRefresh: boolean, refusal = '', isFault = false): void {
    this.isBusy = false;
    this.refusal.set(refusal);
    this.isFault.set(isFault);
    if (!this.items().length) this.state.set('failed');
    else if (!isRefresh) this.more.set('failed');
  }
}

/** Ends a gesture, once what it asked for is there. */
export const complete = (gesture: Gesture): void => {
  (gesture?.target as { complete?: () => void } | null)?.complete?.();
};

/** A pull on a page that has no list: it loads anew after the time that lists take before they ask. */
export function renewAfterPull(gesture: Gesture, load: () => unknown, delay = 1500): void {
  setTimeout(() => {
    load();
    complete(gesture);
  }, delay);
}
