import { afterRenderEffect, Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Virtualizer } from 'virtua/angular';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { Bubble } from '../../../service/chat/bubble';
import { MessageRowComponent } from './message-row.component';
import { PressMenu } from './press-menu';
import { RoomState } from './room-state';

/** So far before the oldest loaded message the next page is asked for. */
const askAhead = 3000;
/** The reader is at the end while less than this is hidden. */
const atEnd = 40;

/**
 * The messages of a room, the oldest on top; only those around the screen stand in the document. Whoever is at the end
 * stays there, whatever grows; whoever reads further up is left alone.
 */
@Component({
  selector: 'app-message-list',
  imports: [IconDirective, MessageRowComponent, TranslatePipe, Virtualizer],
  templateUrl: './message-list.component.html',
  styleUrl: './message-list.component.css',
})
export class MessageListComponent {
  protected readonly menu = inject(PressMenu);
  protected readonly room = inject(RoomState);
  private readonly list = viewChild(Virtualizer);

  protected readonly rows = computed(() => this.room.thread().chatHistory());
  /** The end has been in view once: until then the list would show its beginning. */
  protected readonly isSettled = signal(false);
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
    return ({ item }: { item: Bubble }) => (item.key === key ? { style: { 'z-index': '1' } } : undefined);
  });
  private offset = 0;

  constructor() {
    effect(() => {
      const last = this.rows().at(-1);
      // One's own message leads to the end.
      if (last?.standing() === 'waiting') untracked(() => this.isAtEnd.set(true));
    });
    afterRenderEffect(() => {
      const rows = this.rows();
      if (rows.length && this.list() && !this.room.thread().isOlder()) untracked(() => this.follow());
    });
  }

  scrollToEnd(): void {
    this.isAtEnd.set(true);
    this.follow();
  }

  /** After new rows, and whenever the list or one of its rows has another height. */
  protected follow(): void {
    const list = this.list();
    const rows = this.rows();
    if (!list || !this.isAtEnd()) return;
    list.scrollToIndex(rows.length - 1, { align: 'end' });
    this.room.seen.set(rows.at(-1));
    requestAnimationFrame(() => this.isSettled.set(true));
  }

  protected onScroll(offset: number): void {
    const list = this.list();
    if (!list) return;
    const isUp = offset < this.offset;
    this.offset = offset;
    const hidden = list.scrollSize - offset - list.viewportSize;
    if (hidden < atEnd) {
      this.isAtEnd.set(true);
      this.room.seen.set(this.rows().at(-1));
    } else if (isUp && this.isSettled()) {
      this.isAtEnd.set(false);
    }
    if (this.isSettled() && offset < askAhead && this.room.thread().older() === 'idle')
      void this.room.thread().loadOlder();
  }
}
