import { computed, inject, Injectable, signal } from '@angular/core';
import type { Place } from '../../../components/rich-editor/rich-editor.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { LONG_ARTICLE_KIND } from './kinds';
import { LongArticle } from './long-article';

const linesBehind = 3;

/** Brings pictures into the text. One that is on its way has its place there already; one that fails leaves none. */
@Injectable()
export class ArticlePictures {
  private readonly article = inject(LongArticle);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly kind = inject(LONG_ARTICLE_KIND);
  private readonly uploads = new Map<Promise<boolean>, number>();
  private readonly shares = signal<readonly number[]>([]);

  readonly isUploading = computed(() => this.shares().length > 0);
  /** How much of all that is on its way has arrived, in percent. */
  readonly progress = computed(() => {
    const shares = this.shares();
    return Math.floor(shares.reduce((sum, share) => sum + share, 0) / shares.length);
  });

  upload(file: File, place = this.article.editor?.hold()): void {
    if (!place) return;
    const upload: Promise<boolean> = this.send(file, place, (share) => this.note(upload, share));
    this.note(upload, 0);
    void upload.then(() => {
      this.uploads.delete(upload);
      this.shares.set([...this.uploads.values()]);
    });
  }

  /** False when one of them didn't arrive. */
  async whenUploaded(): Promise<boolean> {
    const all: boolean[] = [];
    while (this.uploads.size) all.push(...(await Promise.all(this.uploads.keys())));
    return !all.includes(false);
  }

  /** On a line of its own. The next one stands behind it, unless the author goes on elsewhere. */
  insertBlock(index: number, src: string, lines: number): void {
    const { editor } = this.article;
    const isAtCursor = editor?.cursor() === index;
    const behind = editor?.insertEmbed(index, 'contentImg', { src }, lines) ?? 0;
    if (isAtCursor) editor?.moveCursor(behind, { isQuiet: true });
  }

  private async send(file: File, place: Place, onProgress: (share: number) => void): Promise<boolean> {
    const { errcode, data } = await this.http.fileupload(file, onProgress);
    this.article.editor?.release(place);
    if (errcode !== '0' || !data) {
      this.common.openErrToast(this.common.getLangByPath('community.text.pictureLost'));
      return false;
    }
    this.insert(place.index, data.domain + data.url);
    return true;
  }

  private insert(index: number, address: string): void {
    if (this.kind.picture === 'contentImg') {
      this.insertBlock(index, address, linesBehind);
      return;
    }
    const behind = this.article.editor?.insertEmbed(index, 'image', address) ?? 0;
    this.article.editor?.moveCursor(behind, { isQuiet: true });
  }

  private note(upload: Promise<boolean>, share: number): void {
    this.uploads.set(upload, share);
    this.shares.set([...this.uploads.values()]);
  }
}
