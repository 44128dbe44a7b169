import { computed, effect, inject, Injectable, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { ArticleAddRequest } from '../../../../../contract/community/article';
import { Attached } from '../../../components/editor/attached';
import { TypedText } from '../../../components/editor/typed-text';
import { PictureList } from '../../../components/uploads/picture-list';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { renameWork, sendOnce } from '../../../service/request-id';
import { SHORT_POST_KIND } from './kinds';
import { noQuote } from './quote-info';

/** Not read any more; older servers refuse a post without it. */
const ext = { paid_reading: '0', group: '[]', vote: '{}', order: '' };

/** Of a post that is taken up from its draft. */
export const workOf = (draftId: string): string => `of draft ${draftId}`;
const newId = () => String(Math.random());

/** A short post that is being written, and its way to the server. `Keeper` has what becomes of it otherwise. */
@Injectable()
export class ShortPost {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly kind = inject(SHORT_POST_KIND);

  readonly typed = new TypedText();
  readonly attached = new Attached();
  readonly uploadFileList = new PictureList(this.kind.pictures);
  readonly quoteInfo = signal(noQuote);
  readonly hasQuote = computed(() => !!this.quoteInfo().quote_module && !!this.quoteInfo().quote_target_id);
  /** The post was begun in a circle, and stays there. */
  readonly groupFlag = signal(false);
  readonly isGroupFixed = computed(() => this.groupFlag() || (this.hasQuote() && !!this.quoteInfo().groupId));
  institution_share_id = '';
  /** Names it for the server, see `sendOnce`. */
  work = newId();

  /** The post is on its way, or has arrived. */
  readonly submitType = signal(false);
  readonly publishDisable = computed(
    () => this.submitType() || this.uploadFileList.isUploading() || this.typed.isBlank(),
  );

  constructor() {
    // Who empties the editor begins another post.
    effect(() => {
      if (this.typed.isBlank()) this.work = newId();
    });
  }

  putAway(draftId: string): void {
    renameWork(`post ${this.work}`, `post ${workOf(draftId)}`);
  }

  /** Sends it. Completes with how the server took it, or with nothing: then it stands there as before. */
  async saveComminuty(from_draft = ''): Promise<'published' | 'waiting' | undefined> {
    if (this.publishDisable()) return undefined;
    if (this.typed.hasTooFewWords()) {
      this.common.openErrToast(this.common.getLangByPath('community.resMsg.content'));
      return undefined;
    }
    this.submitType.set(true);
    const answer = await this.send({ ...this.request(), from_draft });
    if (answer?.errcode !== '0') {
      this.submitType.set(false);
      return undefined;
    }
    if (answer.data?.status !== '1') return 'waiting';
    this.events.setNewArticle(answer);
    this.common.openSuccessToast(this.common.getLangByPath('community.resMsg.publishedSuccessfully'));
    return 'published';
  }

  removeQuteInfo(): void {
    this.quoteInfo.set(noQuote);
  }

  private send(request: ArticleAddRequest) {
    const now = Date.now() / 1000;
    const post = (request_id: string) =>
      this.http.post('?route=community/article/add', { ...request, aaa: now, zzz: now, request_id });
    return firstValueFrom(sendOnce(`post ${this.work}`, post)).catch(() => undefined);
  }

  private request(): ArticleAddRequest {
    const { quote_module, quote_target_id, groupId } = this.quoteInfo();
    const groups = this.attached.groupInfo().map(({ id }) => id);
    return {
      content: this.typed.content(),
      images: this.uploadFileList.addresses(),
      title: '',
      ...this.attached.published(),
      group_ids: this.hasQuote() && groupId ? [groupId] : groups,
      quote_module: this.hasQuote() ? quote_module : '',
      quote_target_id: this.hasQuote() ? quote_target_id : '',
      institution_share_id: this.institution_share_id,
      ext,
    };
  }
}
