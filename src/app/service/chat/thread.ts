import { signal } from '@angular/core';
import type { ApiResponse } from '../../../../contract/define';
import type { OpenedChat } from '../../../../contract/wchat/chats';
import type { ChatMessage } from '../../../../contract/wchat/wmsg';
import { Bubble } from './bubble';
import { type Recall, Recalls } from './recalls';
import { expiredLogin } from '../../utils/error-codes';

/** Names a conversation: one of them is filled. */
export interface ChatPlace {
  friend_uid: string;
  wgroup_id: string;
  institution_id: string;
}

interface HistoryQuery {
  page_size: string;
  limit_id?: string;
}

export interface ThreadServer {
  open: () => Promise<ApiResponse<OpenedChat>>;
  history: (query: HistoryQuery) => Promise<ApiResponse<ChatMessage[]>>;
}

const firstPage = 30;
const olderPage = 100;
/** What a closed room keeps for the next time. */
const keptWhenClosed = 30;
/** So much is fetched at the most to close a gap. */
const widestGap = 500;
/** Seconds in which a message can be recalled. */
const recallable = 120;

/** Milliseconds that a page may take to be built. */
const staysPrepared = 3000;

const seconds = () => Date.now() / 1000;

/** By the server's numbers. What waits to be sent stands at the end, what was refused stays where it was written. */
function inOrder(bubbles: readonly Bubble[]): readonly Bubble[] {
  const isRefused = ({ standing }: Bubble) => standing() === 'refused';
  // Two that wait keep their order.
  const ordered = bubbles.filter((bubble) => !isRefused(bubble)).sort((one, other) => one.place - other.place || 0);
  for (const refused of bubbles.filter(isRefused)) {
    const { addtime } = refused.message();
    const before = ordered.findLastIndex(
      ({ message, standing }) => standing() !== 'waiting' && message().addtime <= addtime,
    );
    ordered.splice(before + 1, 0, refused);
  }
  return ordered;
}

/**
 * The messages of one conversation. First page, older pages, socket and answers enter through `take`: a message is known
 * by its `unique_id` and shows once, whatever brings it.
 */
export class ChatThread {
  readonly detail = signal<OpenedChat | undefined>(undefined);
  /** The oldest first. */
  readonly chatHistory = signal<readonly Bubble[]>([]);
  /** "failed" only while there is nothing to show. */
  readonly state = signal<'loading' | 'shown' | 'failed'>('loading');
  /** Why the server doesn't let the reader in; "" when it does, or when there was no answer. */
  readonly refusal = signal('');
  readonly older = signal<'idle' | 'loading' | 'failed' | 'end'>('idle');
  /** Unread messages in other conversations. */
  readonly unreadNum = signal(0);

  private readonly known = new Map<string, Bubble>();
  private readonly recalls = new Recalls();
  /** What the socket brought before the room knew which conversation it shows. */
  private early: ChatMessage[] = [];
  /** The line was lost before the room knew it. */
  private isUnnamed = false;
  /** What came while the history was on its way: its answer may be older. */
  private readonly lately = new Set<Bubble>();
  private opening?: Promise<void>;
  private catching = Promise.resolve();
  private isOpenedAnew = true;
  private preparedAt = 0;
  /** A room can lie on the stack twice. */
  private pages = 0;
  /** When the server was last heard, by its own clock. */
  private heardAt = 0;
  private serverAhead = 0;
  /** Where the line was cut. What comes on the next one says nothing about what lies between. */
  private cut?: { newest: number; since: number };

  constructor(
    readonly place: ChatPlace,
    private readonly server: ThreadServer,
  ) {}

  /** At the tap that leads here: both requests are on their way before the page is built. */
  prepare(): void {
    // A page whose code is there already may enter first: then the next request is somebody's wish to try again.
    if (this.opening) return;
    void this.renew();
    this.preparedAt = Date.now();
  }

  /** Each time a page with this conversation comes to the front. */
  enter(): Promise<void> {
    const isPrepared = Date.now() - this.preparedAt < staysPrepared;
    this.preparedAt = 0;
    return isPrepared ? Promise.resolve() : this.renew();
  }

  /** The line is gone. */
  noteCut(): void {
    this.cut ??= { newest: this.newest(), since: this.heardAt - recallable };
  }

  /** After each connect, too. */
  renew(): Promise<void> {
    this.opening ??= Promise.all([this.loadDetail(), this.catchUp()])
      .then(() => undefined)
      .finally(() => (this.opening = undefined));
    return this.opening;
  }

  /** A page shows it, until it closes. */
  hold(): void {
    this.pages++;
  }

  get isOpen(): boolean {
    return this.pages > 0;
  }

  close(): void {
    if (--this.pages) return;
    // An older page that is still on its way would make the room long again.
    if (this.older() === 'loading') this.older.set('idle');
    this.shorten();
    this.isOpenedAnew = true;
  }

  private shorten(): void {
    const bubbles = this.chatHistory();
    const last = bubbles.length - keptWhenClosed;
    // What waits to be sent stays, however much it is.
    const kept = bubbles.filter(({ standing }, index) => index >= last || standing() !== 'sent');
    this.show(kept);
    if (kept.length < bubbles.length) this.older.set('idle');
  }

  /** Everything was cleared away. */
  clear(): void {
    this.show(this.chatHistory().filter(({ standing }) => standing() !== 'sent'));
    this.older.set('end');
  }

  /** The page before the first one, before anybody wants it: not without a line, nor once the room is left. */
  async lookAhead(): Promise<void> {
    await this.catching;
    if (!this.isOpenedAnew && !this.cut && this.older() === 'idle') await this.loadOlder();
  }

  async loadOlder(): Promise<void> {
    const oldest = this.chatHistory()
      .find(({ place }) => place < Infinity)
      ?.message().id;
    if (!oldest || this.older() === 'loading' || this.older() === 'end') return;
    this.older.set('loading');
    try {
      const { errcode, data } = await this.server.history({ page_size: String(olderPage), limit_id: oldest });
      if (this.older() !== 'loading') return;
      this.older.set(errcode === '0' && data?.length ? 'idle' : 'end');
      this.take(data ?? []);
    } catch {
      if (this.older() === 'loading') this.older.set('failed');
    }
  }

  /** A message from the socket; true when it belongs here. */
  hear(message: ChatMessage): boolean {
    const detail = this.detail();
    this.serverAhead = message.addtime - seconds();
    this.heard();
    if (!detail) {
      this.early.push(message);
    } else if (message.chats_id === detail.id) {
      this.take([message], { isNew: true });
      // People go on writing in a room that has been left.
      if (!this.isOpen) this.shorten();
    }
    if (this.isUnnamed && this.isOpen) void this.renew();
    return message.chats_id === detail?.id;
  }

  /** The server's answer to one's own message. */
  accept(message: ChatMessage): void {
    this.take([message]);
  }

  /** Puts one's own message at the end before the server knows it. */
  add(bubble: Bubble): void {
    this.known.set(bubble.key, bubble);
    this.show([...this.chatHistory(), bubble]);
  }

  drop(bubble: Bubble): void {
    this.known.delete(bubble.key);
    this.show(this.chatHistory().filter((other) => other !== bubble));
  }

  recall(unique_id: string, recall: Recall): void {
    this.recalls.note(unique_id, recall);
    for (const { message } of this.chatHistory()) message.set(this.recalls.applyTo(message()));
  }

  /**
   * The newest messages, and those between them and what is shown. Recalls of the last two minutes may have been missed,
   * too. When the two don't meet, the new ones become the history.
   */
  catchUp(): Promise<void> {
    this.catching = this.catching.then(() => this.fetchNews());
    return this.catching;
  }

  private async fetchNews(): Promise<void> {
    this.lately.clear();
    const cut = this.cut;
    const since = cut?.since ?? this.heardAt - recallable;
    const newest = this.isOpenedAnew ? 0 : (cut?.newest ?? this.newest());
    if (!this.chatHistory().length) this.state.set('loading');
    try {
      const fetched = await this.fetchBackTo(newest, since);
      if (!fetched) return this.fail();
      this.isOpenedAnew = false;
      // One's own message may have arrived on a dead line, and be newer than what is missing.
      const isTooWide = fetched.length >= widestGap && (fetched.at(-1)?.addtime ?? 0) > since;
      const meets = newest > 0 && !isTooWide && fetched.some(({ id }) => Number(id) <= newest);
      this.take(fetched, { isWhole: !meets });
      if (!meets) this.older.set(fetched.length < firstPage ? 'end' : 'idle');
      this.state.set('shown');
      if (this.cut === cut) this.cut = undefined;
      this.heard();
    } catch {
      this.fail();
    }
  }

  private async loadDetail(): Promise<void> {
    if (!Object.values(this.place).some(Boolean)) return;
    const answer = await this.server.open().catch(() => undefined);
    this.isUnnamed = !answer && !this.detail();
    this.refusal.set(answer && !['0', expiredLogin].includes(answer.errcode) ? answer.msg : '');
    if (answer?.errcode !== '0' || !answer.data) return;
    const { data } = answer;
    this.detail.set(data);
    this.unreadNum.set(Number(data.all_chats_unread) || 0);
    const early = this.early.filter(({ chats_id }) => chats_id === data.id);
    this.early = [];
    this.take(early, { isNew: true });
  }

  private async fetchBackTo(newest: number, since: number): Promise<ChatMessage[] | undefined> {
    const fetched: ChatMessage[] = [];
    for (let size = firstPage; ; size = olderPage) {
      const last = fetched.at(-1);
      const { errcode, data } = await this.server.history({
        page_size: String(size),
        ...(last && { limit_id: last.id }),
      });
      if (errcode !== '0') return undefined;
      fetched.push(...(data ?? []));
      const oldest = fetched.at(-1);
      const isThere = !newest || (oldest && Number(oldest.id) <= newest && oldest.addtime <= since);
      if (isThere || !data?.length || fetched.length >= widestGap) return fetched;
    }
  }

  private fail(): void {
    if (!this.chatHistory().length) this.state.set('failed');
  }

  private heard(): void {
    this.heardAt = seconds() + this.serverAhead;
  }

  /** The highest number that the server has given a message here. */
  private newest(): number {
    return this.chatHistory().findLast(({ place }) => place < Infinity)?.place ?? 0;
  }

  /** The one way in. With `isWhole` the others go, but for what came lately or waits to be sent. */
  private take(messages: readonly ChatMessage[], { isWhole = false, isNew = false } = {}): void {
    const before = this.chatHistory();
    const oldest = before.find(({ place }) => place < Infinity)?.place;
    const taken = new Set<Bubble>();
    const fresh: Bubble[] = [];
    const beyond: Bubble[] = [];
    for (const message of messages) {
      const known = this.known.get(message.unique_id) ?? this.known.get(message.request_id || '-');
      // One's own that the server had long ago: it comes again with its page.
      if (known?.place === Infinity && Number(message.id) < (oldest ?? 0) && this.older() !== 'end') beyond.push(known);
      if (known) this.settle(known, message);
      else fresh.push(new Bubble(this.recalls.applyTo(message), { isNew }));
      taken.add(known ?? (fresh.at(-1) as Bubble));
    }
    if (isNew) for (const bubble of taken) this.lately.add(bubble);
    const stays = (bubble: Bubble) =>
      !beyond.includes(bubble) &&
      (!isWhole || taken.has(bubble) || this.lately.has(bubble) || bubble.standing() !== 'sent');
    this.show(inOrder([...before.filter(stays), ...fresh]));
  }

  private settle(bubble: Bubble, message: ChatMessage): void {
    bubble.message.set(this.recalls.applyTo(message));
    bubble.standing.set('sent');
    this.known.set(message.unique_id, bubble);
  }

  private show(bubbles: readonly Bubble[]): void {
    this.known.clear();
    for (const bubble of bubbles) {
      this.known.set(bubble.key, bubble);
      if (bubble.message().unique_id) this.known.set(bubble.message().unique_id, bubble);
    }
    this.chatHistory.set(bubbles);
  }
}
