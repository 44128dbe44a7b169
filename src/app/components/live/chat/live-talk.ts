import { computed, signal } from '@angular/core';
import type { LiveGiftMessage } from '../../../../../contract/live/actions';
import type { LiveChatMessage } from '../../../../../contract/live/message';
import type { LiveChatEvent } from '../../../service/event-payloads';

/** A row of a live room's talk. */
export type LiveRow = { readonly key: string } & (
  | {
      readonly kind: 'message';
      readonly message: LiveChatMessage;
      readonly gone: '' | 'withdrawn' | 'deleted';
    }
  | { readonly kind: 'history' }
  | { readonly kind: 'gift'; readonly gift: LiveGiftMessage }
  | { readonly kind: 'flash'; readonly time: string; readonly content: string }
  | { readonly kind: 'advice'; readonly teacher: string; readonly desc: string }
  | { readonly kind: 'risk'; readonly tip: string }
);
type MessageRow = Extract<LiveRow, { kind: 'message' }>;

/** Everybody, the room's teachers, or one of them. */
export type ChatFilter = 'all' | 'teacher_all' | { uid: string; nickname: string };

/** A room may run for hours: from the first number of rows on the oldest go, down to the second. */
const most = 600;
const kept = 400;

const isMessage = (row: LiveRow): row is MessageRow => row.kind === 'message';
const rowOf = (message: LiveChatMessage): MessageRow => ({
  key: `m${message.id}`,
  kind: 'message',
  message,
  gone: '',
});

interface Surroundings {
  /** "" for a guest. */
  me: () => string;
  analysts: () => readonly string[];
  /** Whether the newest row is in view. */
  isBottom: () => boolean;
}

/** What is said in a live room, the newest last. Each message stands there once, however it came. */
export class LiveTalk {
  private readonly items = signal<readonly LiveRow[]>([]);
  /** Others don't see what the house has deleted; its author does. */
  readonly rows = computed(() =>
    this.items().filter((row) => !isMessage(row) || row.gone !== 'deleted' || row.message.uid === this.around.me()),
  );
  readonly chatFilterStatus = signal<ChatFilter>('all');
  readonly newChatMsg = signal(0);
  /** One at a time: while it is held, further messages to the viewer make none. */
  readonly atNotice = signal<LiveChatMessage | undefined>(undefined);
  /** Since the last risk tip. */
  msgCount = 0;
  private count = 0;
  private hasHistory = false;

  constructor(private readonly around: Surroundings) {}

  choose(filter: ChatFilter): void {
    this.chatFilterStatus.set(filter);
    this.items.set([]);
    this.hasHistory = false;
  }

  /** The id of the newest message that stands here; 0 without one. */
  newest(): number {
    return Math.max(0, ...this.items().map((row) => (isMessage(row) ? Number(row.message.id) : 0)));
  }

  /**
   * The latest messages as the server has them, newest first: what was missed comes between those that are known, and
   * what has gone meanwhile goes. `asked` is what was `newest` when they were asked for; later ones may not be among them.
   */
  merge(history: readonly LiveChatMessage[], asked = 0): void {
    const latest = history.toReversed();
    const held = new Map(latest.map((message) => [message.id, message]));
    const [first, last] = [Number(latest[0]?.id), Math.max(asked, Number(latest.at(-1)?.id))];
    const wasTaken = ({ id }: LiveChatMessage) => !held.has(id) && Number(id) > first && Number(id) <= last;
    const known = this.items().map((row) =>
      isMessage(row) && !row.gone && wasTaken(row.message) ? { ...row, gone: 'deleted' as const } : row,
    );
    const ids = new Set(known.filter(isMessage).map(({ message }) => message.id));
    const missing = latest.filter(({ id }) => !ids.has(id)).map(rowOf);
    if (this.hasHistory) this.items.set(between(known, missing));
    else this.items.set([...missing, { key: 'history', kind: 'history' }, ...known]);
    this.hasHistory = true;
  }

  /** What somebody has said and given goes: the viewer has blocked him. */
  leaveOut(uid: string): void {
    const isOf = (row: LiveRow) =>
      (isMessage(row) && row.message.uid === uid) || (row.kind === 'gift' && row.gift.uid === uid);
    this.items.update((rows) => rows.filter((row) => !isOf(row)));
  }

  /** What the viewer has just sent. */
  newChatItem(message: LiveChatMessage): void {
    this.put(rowOf(message));
  }

  take(event: LiveChatEvent): void {
    switch (event.action) {
      case 'live-new-message':
        return this.takeMessage(event);
      case 'live-callback-message':
        return this.mark(event.id, 'withdrawn');
      case 'live-del-message':
        return this.mark(event.id, 'deleted');
      case 'live-gift-message':
        return this.tell({ kind: 'gift', gift: event });
      case 'live-teacher-advise':
        return this.tell({ kind: 'advice', teacher: event.teacher.nickname, desc: event.desc });
    }
  }

  takeNews({ news_time, content }: { news_time: string; content: string }): void {
    this.tell({ kind: 'flash', time: news_time.split(' ')[1] ?? '', content });
  }

  remind(tip: string): void {
    this.put({ kind: 'risk', tip, key: this.key() });
  }

  private takeMessage(message: LiveChatMessage): void {
    if (this.isShown(message)) this.put(rowOf(message));
    const me = this.around.me();
    // Written here, or on another phone of the viewer.
    if (me && message.uid === me) return;
    if (!this.around.isBottom()) this.newChatMsg.update((count) => count + 1);
    this.msgCount++;
    if (me && message.tuid === me && !this.atNotice()) this.atNotice.set(message);
  }

  private isShown({ uid }: LiveChatMessage): boolean {
    const filter = this.chatFilterStatus();
    if (filter === 'all') return true;
    return filter === 'teacher_all' ? this.around.analysts().includes(uid) : filter.uid === uid;
  }

  private mark(id: string, gone: 'withdrawn' | 'deleted'): void {
    this.items.update((rows) => rows.map((row) => (isMessage(row) && row.message.id === id ? { ...row, gone } : row)));
  }

  private tell(row: LiveRow extends infer Row ? (Row extends LiveRow ? Omit<Row, 'key'> : never) : never): void {
    this.put({ ...row, key: this.key() });
    this.newChatMsg.update((count) => count + 1);
  }

  /** At the end; one that is there already, perhaps with other words, keeps its place. */
  private put(row: LiveRow): void {
    const rows = this.items();
    const place = rows.findLastIndex(({ key }) => key === row.key);
    if (place >= 0) this.items.set(rows.with(place, row));
    else this.items.set([...(rows.length > most && this.around.isBottom() ? rows.slice(-kept) : rows), row]);
  }

  private key(): string {
    return `e${this.count++}`;
  }
}

/** Each missing message behind the last one that is older. */
function between(rows: readonly LiveRow[], missing: readonly MessageRow[]): LiveRow[] {
  const merged = [...rows];
  for (const row of missing) {
    const isOlder = (other: LiveRow) => isMessage(other) && Number(other.message.id) < Number(row.message.id);
    merged.splice(merged.findLastIndex(isOlder) + 1, 0, row);
  }
  return merged;
}
