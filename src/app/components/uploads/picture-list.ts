import { computed, inject, signal } from '@angular/core';
import type { FeedbackAttachment } from '../../../../contract/members/feedback_info';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import type { EditorImageEntry } from '../../utils/records';
import { smallPreview } from '../../utils/smaller-picture';

interface PictureListOptions {
  /** Pictures at the most. */
  most: number;
  /** Of the first choice, drops what is too many without a word. */
  isQuietAtFirst?: boolean;
  /** A choice that is too large is refused as a whole, with this text. */
  refusal?: string;
  /** Where pictures may be less large than elsewhere. */
  largest?: { megabytes: number; says: string };
}

/** A browser keeps few connections to a server. Those who wait for one would run into the time limit of requests. */
const atOnce = 3;
/** In percent. */
const progressStep = 5;
const megabyte = 1024 * 1024;
const usually = { megabytes: 10, says: 'community.resMsg.pictureSize' };

/**
 * The pictures of something that is being written: checked, shown at once in the order chosen, and uploaded, each with
 * its progress. One that is refused says so and can be tried again; the others go on. `<app-picture-tiles>` draws it.
 *   protected readonly pictures = new PictureList({ most: 9 });
 */
export class PictureList {
  readonly entries = signal<readonly EditorImageEntry[]>([]);
  readonly isUploading = computed(() => this.entries().some(({ type }) => type === 'upload'));
  readonly isFull = computed(() => this.entries().length >= this.options.most);
  /** The public addresses of what has arrived, in order. */
  readonly addresses = computed(() =>
    this.entries().flatMap(({ type, url }) => (type === 'success' && url ? [url] : [])),
  );

  /** The same with their names, for the staff. */
  readonly attachments = computed<FeedbackAttachment[]>(() =>
    this.entries().flatMap(({ type, url, filename = '', extname = '' }) =>
      type === 'success' && url ? [{ url, filename, extname }] : [],
    ),
  );

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly files = new Map<EditorImageEntry['key'], File>();
  private readonly uploads = new Set<Promise<void>>();
  private readonly waiting: (() => void)[] = [];
  private countRunning = 0;

  constructor(private readonly options: PictureListOptions) {}

  /** Whether one may choose: guests sign in first, and a full list says so. */
  mayChoose(): boolean {
    if (!this.http.getToken()) this.common.openLoginPage();
    else if (this.isFull()) this.sayTooMany();
    else return true;
    return false;
  }

  choose(files: readonly File[]): void {
    const before = this.entries().length;
    const room = this.options.most - before;
    if (files.length > room && (before || !this.options.isQuietAtFirst)) this.sayTooMany();
    if (files.length > room && this.options.refusal) return;
    const taken = files.slice(0, room).map((file, index) => ({ file, key: keyOf(index, before) }));
    const { megabytes, says } = this.options.largest ?? usually;
    const fitting = taken.filter(({ file }) => file.size <= megabytes * megabyte);
    if (fitting.length < taken.length) this.say(says);
    this.entries.update((entries) => [
      ...entries,
      ...fitting.map(({ key }) => ({ key, data: '', type: 'upload' as const })),
    ]);
    for (const { file, key } of fitting) {
      this.files.set(key, file);
      this.begin(key, file);
    }
    void this.preview(fitting);
  }

  /** Only what was chosen here can be sent again: after a restart the file is out of reach. */
  canRetry({ key, type }: EditorImageEntry): boolean {
    return type === 'error' && this.files.has(key);
  }

  retry({ key }: EditorImageEntry): void {
    const file = this.files.get(key);
    if (file) this.begin(key, file);
  }

  remove(entry: EditorImageEntry): void {
    this.files.delete(entry.key);
    this.entries.update((entries) => entries.filter((other) => other !== entry));
  }

  /** Pictures that have their address already. */
  restore(entries: readonly EditorImageEntry[]): void {
    // What was on its way when the client ended never arrives.
    this.entries.set(entries.map((entry) => (entry.type === 'upload' ? { ...entry, type: 'error' } : entry)));
  }

  /** Waits for all that are on their way; false when one of them didn't arrive. */
  async whenUploaded(): Promise<boolean> {
    const countFailed = () => this.entries().filter(({ type }) => type === 'error').length;
    const before = countFailed();
    while (this.uploads.size) await Promise.all(this.uploads);
    return countFailed() <= before;
  }

  private begin(key: EditorImageEntry['key'], file: File): void {
    this.change(key, { type: 'upload', share: 0 });
    const upload = this.inTurn(() => this.upload(key, file)).finally(() => this.uploads.delete(upload));
    this.uploads.add(upload);
  }

  private async inTurn(work: () => Promise<void>): Promise<void> {
    if (this.countRunning === atOnce) await new Promise<void>((resolve) => this.waiting.push(resolve));
    else this.countRunning++;
    await work();
    const next = this.waiting.shift();
    if (next) next();
    else this.countRunning--;
  }

  private async upload(key: EditorImageEntry['key'], file: File): Promise<void> {
    // It may have been taken out while it waited.
    if (!this.files.has(key)) return;
    let before = 0;
    // Nine uploads tell of themselves many times a second, and somebody is writing meanwhile.
    const progress = (share: number) => {
      if (share < before + progressStep) return;
      this.change(key, { share });
      before = share;
    };
    const { errcode, data } = await this.http.fileupload(file, progress);
    if (errcode !== '0' || !data) {
      this.change(key, { type: 'error' });
      return;
    }
    const { original_filename: filename, ext_name: extname } = data;
    this.change(key, { type: 'success', url: data.domain + data.url, filename, extname, share: undefined });
    this.files.delete(key);
  }

  /** One after the other: nine large photos at once would stop the keyboard. */
  private async preview(chosen: readonly { file: File; key: EditorImageEntry['key'] }[]): Promise<void> {
    for (const { file, key } of chosen) this.change(key, { data: await smallPreview(file) });
  }

  private change(key: EditorImageEntry['key'], members: Partial<EditorImageEntry>): void {
    this.entries.update((entries) => entries.map((entry) => (entry.key === key ? { ...entry, ...members } : entry)));
  }

  private sayTooMany(): void {
    this.say(this.options.refusal ?? 'community.resMsg.threePictures');
  }

  private say(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}

const keyOf = (index: number, before: number): string => Date.now() + (before ? `n${index}` : String(index).repeat(2));
