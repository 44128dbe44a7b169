import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import type { BodyOf } from '../../../../contract';
import type { ArticleDraft, DraftType } from '../../../../contract/community/draft';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { sendOnce } from '../../service/request-id';
import { whenUserChanges } from '../../service/user-changes';
import { whenOnline } from '../../utils/coming-back';
import { expiredLogin } from '../../utils/error-codes';

type SavedDraft = Omit<BodyOf<'community/draft/add_article_draft'>, 'id' | 'type' | 'request_id' | 'images'> &
  Pick<ArticleDraft, 'image'>;

/**
 * The draft in which an editor keeps its work on the server. While one that exists has not arrived, its editor is empty:
 * nothing is saved or deleted under its id then.
 */
export class ServerDraft {
  /** "" until there is one. */
  readonly draftId = signal('');
  /** Which state of it the editor knows. */
  revision = '';
  readonly state = signal<'ready' | 'loading' | 'failed'>('ready');
  /** Why there is none any more. */
  readonly refusal = signal('');

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly destroyRef = inject(DestroyRef);
  /** An answer to the first save may get lost: the next try then means the same draft, whatever was written since. */
  private readonly work = `draft ${Date.now()} ${Math.random()}`;
  private restore: (draft: ArticleDraft) => void = () => undefined;

  constructor(private readonly type: DraftType) {
    const again = () => this.state() === 'failed' && this.load();
    whenUserChanges(again);
    whenOnline(again);
  }

  open(id: string, restore: (draft: ArticleDraft) => void): void {
    this.draftId.set(id);
    this.restore = restore;
    this.load();
  }

  load(): void {
    this.state.set('loading');
    const query = { id: this.draftId(), type: this.type };
    this.http
      .post('?route=community/draft/get_article_draft', query)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ errcode, msg, data }) => {
          this.refusal.set(msg);
          if (errcode === '0' && data) this.take(data);
          else if (errcode === expiredLogin) return this.state.set('failed');
          // The server doesn't know it any more: the work begins anew.
          else this.draftId.set('');
          this.state.set('ready');
        },
        error: () => this.state.set('failed'),
      });
  }

  private take(draft: ArticleDraft): void {
    this.revision = draft.revision;
    this.restore(draft);
  }

  /** Tells whether the server has it, and the reader how it went; `isQuiet` tells him of failures alone. */
  async save({ image: images, ...draft }: SavedDraft, { isQuiet = false } = {}): Promise<boolean> {
    const { revision, work: editor } = this;
    const id = this.draftId();
    const body = { ...draft, images, group_ids: '', type: this.type, id, revision, editor };
    const send = (request_id: string) =>
      this.http.post('?route=community/draft/add_article_draft', { ...body, request_id });
    const answer = await firstValueFrom(sendOnce(this.work, send)).catch(() => undefined);
    if (answer?.errcode !== '0') {
      if (answer) this.common.openErrToast(answer.msg);
      return false;
    }
    this.draftId.set(answer.data?.id ?? '');
    this.revision = answer.data?.revision ?? '';
    const isBeside = !!id && id !== this.draftId();
    if (isBeside) this.common.openSuccessToast(this.common.getLangByPath('community.text.draftBeside'));
    else if (!isQuiet) this.common.openSuccessToast(this.common.getLangByPath('community.resMsg.save_successful'));
    return true;
  }

  /** Ends in any case: whoever leaves has decided. */
  async remove(): Promise<void> {
    const { revision, work: editor } = this;
    const id = this.draftId();
    if (!id) return;
    const removal = this.http.post('?route=community/draft/del_draft', { id, revision, editor });
    await firstValueFrom(removal).catch(() => undefined);
  }
}
