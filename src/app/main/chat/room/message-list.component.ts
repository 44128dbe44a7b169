import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Virtualizer } from 'virtua/angular';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import type { Bubble } from '../../../service/chat/bubble';
import { Flight } from '../../../utils/thrown';
import { MessageRowComponent } from './message-row.component';
import { PressMenu } from './press-menu';
import { RoomState } from './room-state';

/** So far before the oldest loaded message the next page is asked for. */
const askAhead = 3000;
/** The reader is at the end while less than this is hidden. */
const atEnd = 40;
/** With so many points for a row the first ones fill the screen below the bar. */
const usualRow = 72;
/** Milliseconds in which the list comes to rest at its end: rows may turn out lower than expected and move it up. */
const comesToRest = 200;

function isGrownAbove(before: readonly Bubble[], rows: readonly Bubble[]): boolean {
  const more = rows.length - before.length;
  return more > 0 && !!before.length && rows[more] === before[0] && rows.at(-1) === before.at(-1);
}

/**
 * The messages of a room, the oldest on top; only those around the screen stand in the document. Whoever is at the end
 * stays there, whatever grows; whoever reads further up is left alone.
 */
@Component({
  selector: 'app-message-list',
  imports: [IconDirective, MessageRowComponent, RowOfDirective, TranslatePipe, Virtualizer],
  templateUrl: './message-list.component.html',
  styleUrl: './message-list.component.css',
})
export class MessageListComponent {
  protected readonly menu = inject(PressMenu);
  protected readonly room = inject(RoomState);
  private readonly list = viewChild(Virtualizer);
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');

  /** The end has been in view once: until then there are no more rows than a screen can hold. */
  protected readonly isSettled = signal(false);
  protected readonly rows = computed(() => {
    const all = this.room.thread().chatHistory();
    return this.isSettled() ? all : all.slice(-Math.ceil(innerHeight / usualRow));
  });
  /** Whether the last change has put rows before the others, and nothing else: only then the reader keeps his place. */
  protected readonly shift = linkedSignal<readonly Bubble[], boolean>({
    source: this.rows,
    computation: (rows, before) => isGrownAbove(before?.source ?? [], rows),
  });
  readonly isAtEnd = signal(true);
  protected readonly unseen = computed(() => {
    const rows = this.rows();
    const seen = this.room.seen();
    return this.isAtEnd() || !seen ? 0 : rows.length - 1 - rows.indexOf(seen);
  });

  protected readonly keyOf = ({ key }: Bubble): string => key;
  /** A menu reaches over the next row. */
  protected readonly raise = computed(() => {
    const key = this.menu.open()?.key;
    return key
      ? ({ item }: { item: Bubble }) => (item.key === key ? { style: { 'z-index': '1' } } : undefined)
      : undefined;
  });
  private offset = 0;
  private readonly flight = new Flight();
  private nextFrame = 0;
  /** When somebody has scrolled, and when the list has gone to its end by itself. */
  private handledAt = 0;
  private followedAt = 0;

  constructor() {
    const ends = new AbortController();
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      cancelAnimationFrame(this.nextFrame);
      this.flight.end();
    });
    // Not in the template: from there every step of a scroll would have all rows checked anew.
    afterNextRender(() => this.hearScroller(ends.signal));
    effect((onCleanup) => {
      const list = this.list();
      const heard = [
        list?.scrolled.subscribe((offset) => this.onScroll(offset)),
        list?.resized.subscribe(() => this.follow()),
      ];
      onCleanup(() => heard.forEach((one) => one?.unsubscribe()));
    });
    effect(() => {
      const last = this.rows().at(-1);
      // One's own message leads to the end.
      if (last?.standing() === 'waiting') untracked(() => this.isAtEnd.set(true));
    });
    afterRenderEffect(() => {
      const rows = this.rows();
      if (rows.length && this.list()) untracked(() => this.follow());
    });
  }

  scrollToEnd(): void {
    this.isAtEnd.set(true);
    this.follow();
  }

  /** After new rows, and whenever the list or one of its rows has another height. */
  private follow(): void {
    const list = this.list();
    const rows = this.rows();
    if (!list || !this.isAtEnd()) return;
    this.followedAt = Date.now();
    list.scrollToIndex(rows.length - 1, { align: 'end' });
    this.room.seen.set(rows.at(-1));
    requestAnimationFrame(() => this.isSettled.set(true));
  }

  private hearScroller(signal: AbortSignal): void {
    const scroller = this.scroller().nativeElement;
    const handled = () => (this.handledAt = Date.now());
    for (const event of ['touchmove', 'wheel', 'keydown'])
      scroller.addEventListener(event, handled, { passive: true, signal });
    scroller.addEventListener('pointerdown', (event) => this.menu.pressStart(event), { signal });
    for (const event of ['pointerup', 'pointercancel'])
      scroller.addEventListener(event, () => this.menu.pressEnd(), { signal });
  }

  private onScroll(offset: number): void {
    const list = this.list();
    if (!list) return;
    const isResting = this.handledAt < this.followedAt && Date.now() - this.followedAt < comesToRest;
    const isUp = offset < this.offset && !isResting;
    this.offset = offset;
    this.watchFlight();
    // The library learns a moment later that a panel has opened or closed.
    const { scrollHeight, scrollTop, clientHeight } = this.scroller().nativeElement;
    const hidden = scrollHeight - scrollTop - clientHeight;
    if (hidden < atEnd) {
      this.isAtEnd.set(true);
      this.room.seen.set(this.rows().at(-1));
    } else if (isUp) {
      this.isAtEnd.set(false);
    }
    if (!this.isAtEnd() && offset < askAhead && this.room.thread().older() === 'idle')
      void this.room.thread().loadOlder();
  }

  /** Pictures wait while the list flies past. */
  private watchFlight(): void {
    this.nextFrame ||= requestAnimationFrame(() => {
      this.nextFrame = 0;
      if (this.flight.isGoingOn(this.offset)) this.watchFlight();
    });
  }
}
