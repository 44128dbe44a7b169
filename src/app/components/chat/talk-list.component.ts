import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  contentChild,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Virtualizer } from 'virtua/angular';
import { nextTask } from '../../utils/next-task';
import { Flight } from '../../utils/thrown';
import { IconDirective } from '../common/icon/icon.directive';
import { RowOfDirective } from '../long-list/row-of.directive';

/** So far before the oldest loaded message the next page is asked for. */
const askAhead = 3000;
/** The reader is at the end while less than this is hidden. */
const atEnd = 40;
/** With so many points for a row the first ones usually fill the screen below the bar. */
const usualRow = 120;
/** Milliseconds in which the list comes to rest at its end: rows may turn out lower than expected and move it up. */
const comesToRest = 200;
/** Once the list has rested for so long, its reader isn't held up by what he may want next. */
const restsFor = 500;
/** For so long a list glides on at least when a finger has let it go. */
const glides = 200;

function isGrownAbove(before: readonly unknown[], rows: readonly unknown[]): boolean {
  const more = rows.length - before.length;
  return more > 0 && !!before.length && rows[more] === before[0] && rows.at(-1) === before.at(-1);
}

/**
 * Messages, the oldest on top; only those around the screen stand in the document. Whoever is at the end stays there,
 * whatever grows; whoever reads further up is left alone.
 *   <app-talk-list [messages]="said()" [older]="older()" [(seen)]="seen" (olderWanted)="loadOlder()" (rested)="lookAhead()">
 *     <ng-template [rowOf]="said()" let-message let-index="index">…</ng-template>
 *   </app-talk-list>
 */
@Component({
  selector: 'app-talk-list',
  imports: [IconDirective, NgTemplateOutlet, RowOfDirective, TranslatePipe, Virtualizer],
  templateUrl: './talk-list.component.html',
  styleUrl: './talk-list.component.css',
})
export class TalkListComponent<Message extends { readonly key: string }> {
  readonly messages = input.required<readonly Message[]>();
  /** What becomes of the page before the oldest message; "end" when there is none. */
  readonly older = input<'idle' | 'loading' | 'failed' | 'end'>('end');
  /** The key of the message whose menu reaches over the next one. */
  readonly raised = input<string>();
  /** The newest message that the reader has had before his eyes. */
  readonly seen = model<Message>();
  readonly olderWanted = output<void>();
  /** Once, at its end: time for the page before the oldest message, so that whoever scrolls up finds it there. */
  readonly rested = output<void>();

  protected readonly row = contentChild.required<RowOfDirective<Message>>(RowOfDirective);
  private readonly list = viewChild(Virtualizer);
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');

  /** The end has been in view once: until then there are hardly more rows than the screen can hold, for each takes time. */
  protected readonly isSettled = signal(false);
  private readonly firstRows = signal(Math.ceil(innerHeight / usualRow));
  protected readonly rows = computed(() => {
    const all = this.messages();
    return this.isSettled() ? all : all.slice(-this.firstRows());
  });
  /** Whether the last change has put rows before the others, and nothing else: only then the reader keeps his place. */
  protected readonly shift = linkedSignal<readonly Message[], boolean>({
    source: this.rows,
    computation: (rows, before) => isGrownAbove(before?.source ?? [], rows),
  });
  /** Whoever writes goes there. */
  readonly isAtEnd = signal(true);
  protected readonly unseen = computed(() => {
    const rows = this.rows();
    const seen = this.seen();
    return this.isAtEnd() || !seen ? 0 : rows.length - 1 - rows.indexOf(seen);
  });

  protected readonly keyOf = ({ key }: Message): string => key;
  protected readonly raise = computed(() => {
    const key = this.raised();
    return key
      ? ({ item }: { item: Message }) => (item.key === key ? { style: { 'z-index': '1' } } : undefined)
      : undefined;
  });
  private offset = 0;
  private readonly flight = new Flight();
  private nextFrame = 0;
  /** On iPhones the list makes room for older rows only when it rests: until then it seems to need one page after another. */
  private isAsked = false;
  /** When somebody has scrolled, and when the list has gone to its end by itself. */
  private handledAt = 0;
  private followedAt = 0;
  /** Under a finger the list stays: where much is said, nobody could leave its end otherwise. */
  private isHeld = false;
  private release?: ReturnType<typeof setTimeout>;

  constructor() {
    const ends = new AbortController();
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      cancelAnimationFrame(this.nextFrame);
      clearTimeout(this.release);
      this.flight.end();
    });
    // Not in the template: from there every step of a scroll would have all rows checked anew.
    afterNextRender(() => this.hearScroller(ends.signal));
    effect((onCleanup) => {
      const list = this.list();
      const heard = [
        list?.scrolled.subscribe((offset) => this.onScroll(offset)),
        list?.resized.subscribe(() => this.follow()),
        list?.scrollEnded.subscribe(() => (this.isAsked = false)),
      ];
      onCleanup(() => heard.forEach((one) => one?.unsubscribe()));
    });
    effect((onCleanup) => {
      if (!this.isSettled()) return;
      const rest = setTimeout(() => this.rested.emit(), restsFor);
      onCleanup(() => clearTimeout(rest));
    });
    // At the end nobody hears of a page that didn't come. Whoever leaves it has it asked for again.
    effect(() => {
      if (!this.isAtEnd() && untracked(this.older) === 'failed') this.olderWanted.emit();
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
    if (!list || !this.isAtEnd() || this.isHeld) return;
    this.followedAt = Date.now();
    list.scrollToIndex(rows.length - 1, { align: 'end' });
    this.seen.set(rows.at(-1));
    // With all its rows before it knows its own height the list may stay empty.
    if (list.viewportSize && !this.isSettled()) requestAnimationFrame(() => this.settle());
  }

  /** Short messages leave room above them: more come before anybody sees the list. */
  private settle(): void {
    const { scrollHeight, clientHeight } = this.scroller().nativeElement;
    if (scrollHeight > clientHeight || this.firstRows() >= this.messages().length) this.isSettled.set(true);
    else this.firstRows.update((count) => 2 * count);
  }

  private hearScroller(signal: AbortSignal): void {
    const scroller = this.scroller().nativeElement;
    const handled = () => (this.handledAt = Date.now());
    for (const event of ['touchmove', 'wheel', 'keydown'])
      scroller.addEventListener(event, handled, { passive: true, signal });
    const hold = () => {
      clearTimeout(this.release);
      this.isHeld = true;
    };
    const release = () => {
      this.release = setTimeout(() => {
        this.isHeld = false;
        this.follow();
      }, glides);
    };
    scroller.addEventListener('touchstart', hold, { passive: true, signal });
    for (const event of ['touchend', 'touchcancel'])
      scroller.addEventListener(event, release, { passive: true, signal });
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
      this.seen.set(this.rows().at(-1));
    } else if (isUp) {
      this.isAtEnd.set(false);
    }
    this.askForOlder(offset);
  }

  private askForOlder(offset: number): void {
    if (offset >= askAhead) this.isAsked = false;
    else if (!this.isAsked && !this.isAtEnd() && this.older() === 'idle') {
      this.isAsked = true;
      // To send a request takes longer than the frame that is being made has left.
      void nextTask().then(() => this.olderWanted.emit());
    }
  }

  /** Pictures wait while the list flies past. */
  private watchFlight(): void {
    this.nextFrame ||= requestAnimationFrame(() => {
      this.nextFrame = 0;
      if (this.flight.isGoingOn(this.offset)) this.watchFlight();
    });
  }
}
