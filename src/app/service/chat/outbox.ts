import { firstValueFrom } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { ChatMessage } from '../../../../contract/wchat/wmsg';
import { expiredLogin } from '../../utils/error-codes';
import type { WaitingMessage } from '../../utils/records';
import { storage } from '../../utils/storage';
import type { HttpService } from '../http.service';
import { Bubble } from './bubble';
import type { ChatThread } from './thread';
import { dropFile, keepFile, keptFile } from './waiting-files';

/** "later" keeps it waiting: there was no answer, which says nothing about the message. */
type Outcome = 'done' | 'refused' | 'later';

/** Stands where the address of a file will be once it has arrived. */
export const toUpload = 'upload:';
const isForFile = ({ image, media_src }: ChatMessage) => [image, media_src].includes(toUpload);

/** An answer may come when somebody else has signed in: what the one before him wrote doesn't leave in his name. */
const isOwn = ({ message }: Bubble) => message().send_uid === storage.read('userinfo')?.uid;

/**
 * One's own messages of a room on their way. They leave one after another, since they would swap places otherwise. What
 * got no answer goes out again with the same id, at the next connection, before the next message or by a tap; no timer
 * repeats it.
 */
export class Outbox {
  private isBusy = false;

  constructor(
    private readonly room: string,
    private readonly thread: ChatThread,
    private readonly http: HttpService,
  ) {
    for (const waiting of this.kept()) void this.restore(waiting);
  }

  send(message: ChatMessage, { atcontent = '', file }: { atcontent?: string; file?: Blob } = {}): void {
    const waiting = { uid: message.send_uid, room: this.room, message, atcontent };
    storage.write('waiting_messages', [...storage.read('waiting_messages'), waiting]);
    if (file) keepFile(message.request_id, file);
    const bubble = new Bubble(message, { standing: 'waiting', isNew: true });
    if (file) bubble.preview.set(URL.createObjectURL(file));
    this.thread.add(bubble);
    void this.flush();
  }

  /** By a tap on its bubble. */
  retry(bubble: Bubble): void {
    if (bubble.standing() === 'refused') this.sayAnew(bubble);
    void this.flush();
  }

  /** At the end, where whoever tries again expects it. */
  private sayAnew(bubble: Bubble): void {
    bubble.standing.set('waiting');
    bubble.message.update((message) => ({ ...message, addtime: Math.floor(Date.now() / 1000) }));
    this.change(bubble, { isRefused: false, message: bubble.message() });
    this.thread.drop(bubble);
    this.thread.add(bubble);
  }

  drop(bubble: Bubble): void {
    this.forget(bubble);
    this.thread.drop(bubble);
  }

  async flush(): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    for (let next = this.next(); next; next = this.next()) {
      const outcome = await this.deliver(next).catch(() => 'later' as const);
      if (outcome === 'later') break;
    }
    this.isBusy = false;
  }

  private next(): Bubble | undefined {
    return this.thread.chatHistory().find((bubble) => bubble.standing() === 'waiting' && isOwn(bubble));
  }

  private async deliver(bubble: Bubble): Promise<Outcome> {
    if (isForFile(bubble.message())) {
      const outcome = await this.upload(bubble);
      if (outcome !== 'done') return this.settle(bubble, outcome);
    }
    // It may have arrived the first time, and the socket may have said so meanwhile.
    if (bubble.standing() !== 'waiting') return 'done';
    if (!isOwn(bubble)) return 'later';
    const answer = await firstValueFrom(this.http.post('?route=wchat/wmsg/send_msg', this.requestOf(bubble)));
    if (answer.errcode === '0' && answer.data) this.thread.accept(answer.data);
    return this.settle(bubble, outcomeOf(answer));
  }

  private settle(bubble: Bubble, outcome: Outcome): Outcome {
    if (outcome === 'done') this.forget(bubble);
    if (outcome === 'refused') {
      bubble.standing.set('refused');
      this.change(bubble, { isRefused: true });
    }
    return outcome;
  }

  private async upload(bubble: Bubble): Promise<Outcome> {
    const message = bubble.message();
    const file = await keptFile(bubble.key);
    if (!file) return 'refused';
    const answer = await this.http.fileupload(file, (share) => bubble.progress.set(share));
    if (answer.errcode !== '0' || !answer.data) return outcomeOf(answer);
    const address = answer.data.domain + answer.data.url;
    const sent = message.image ? { image: address } : { media_src: address };
    bubble.message.set({ ...message, ...sent });
    this.change(bubble, { message: bubble.message() });
    return 'done';
  }

  private requestOf(bubble: Bubble) {
    const { content, image, emoticons, media_src, media_long, quote_unique_id, quote_article_id, request_id } =
      bubble.message();
    const { atcontent = '' } = this.kept().find(({ message }) => message.request_id === request_id) ?? {};
    const { friend_uid, wgroup_id, institution_id } = this.thread.place;
    return {
      friend_uid: friend_uid || (institution_id ? (this.thread.detail()?.friend_uid ?? '') : ''),
      wgroup_id,
      institution_id,
      content,
      image,
      emoticons,
      quote_unique_id,
      attach: '',
      media_src,
      media_long,
      quote_article_id,
      atcontent,
      request_id,
    };
  }

  private kept(): readonly WaitingMessage[] {
    const uid = storage.read('userinfo')?.uid;
    return storage.read('waiting_messages').filter((waiting) => waiting.room === this.room && waiting.uid === uid);
  }

  /** After a restart of the client. */
  private async restore({ message, isRefused }: WaitingMessage): Promise<void> {
    const bubble = new Bubble(message, { standing: isRefused ? 'refused' : 'waiting' });
    this.thread.add(bubble);
    if (!isForFile(message)) return;
    const file = await keptFile(bubble.key);
    if (file) bubble.preview.set(URL.createObjectURL(file));
  }

  private change(bubble: Bubble, members: Partial<WaitingMessage>): void {
    storage.write(
      'waiting_messages',
      storage
        .read('waiting_messages')
        .map((waiting) => (waiting.message.request_id === bubble.key ? { ...waiting, ...members } : waiting)),
    );
  }

  private forget(bubble: Bubble): void {
    storage.write(
      'waiting_messages',
      storage.read('waiting_messages').filter(({ message }) => message.request_id !== bubble.key),
    );
    if (bubble.preview()) dropFile(bubble.key);
  }
}

/** An expired login, too, says nothing about the message: it leaves after the next one. */
function outcomeOf({ errcode }: ApiResponse): Outcome {
  if (errcode === '0') return 'done';
  return errcode === 'network' || errcode === expiredLogin ? 'later' : 'refused';
}
