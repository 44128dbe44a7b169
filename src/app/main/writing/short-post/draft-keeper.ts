import { effect, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ArticleDraft } from '../../../../../contract/community/draft';
import { showsNewPost } from '../../../components/editor/after-publishing';
import { auditAlert } from '../../../components/editor/review-notice';
import { ServerDraft } from '../../../components/editor/server-draft';
import { UnsavedPosts } from '../../../components/editor/unsaved-posts';
import { CommonService } from '../../../service/common.service';
import { Leaving } from '../../../service/leaving';
import { SaveQuestion } from '../../../service/save-question';
import { UcenterService } from '../../../service/ucenter.service';
import type { HoldsWork } from '../../../service/unsaved-work';
import { KeptSoon } from '../../../utils/kept-soon';
import type { UnsavedPost } from '../../../utils/records';
import { SHORT_POST_KIND } from './kinds';
import { type EditorQuery, presetOf } from './presets';
import { restorePost, savedPost } from './saved-post';
import { ShortPost, workOf } from './short-post';

const keptWithin = 300;

/**
 * Keeps a short post as a draft on the server: begins it as its address says, and asks who leaves it. What is being
 * written stands on the phone as well, in case the client ends.
 */
@Injectable()
export class DraftKeeper implements HoldsWork {
  private readonly common = inject(CommonService);
  private readonly leaving = new Leaving();
  private readonly kind = inject(SHORT_POST_KIND);
  private readonly post = inject(ShortPost);
  private readonly question = inject(SaveQuestion);
  private readonly query: EditorQuery = inject(ActivatedRoute).snapshot.queryParams;
  private readonly address = new URLSearchParams({ ...this.query }).toString();

  readonly draft = new ServerDraft('1');
  readonly isSaving = signal(false);
  /** Nothing is left to keep: the page may go. */
  private isSettled = false;
  private readonly unsaved = new UnsavedPosts(
    'unsaved_posts',
    this.query.mode === 'multiple' ? undefined : () => void this.makeRoom(),
  );
  private readonly showNewPost = showsNewPost();
  /** What the server has of it, as it was loaded. */
  private stored = '';
  /** What the editor begins with is no work of the user's. */
  private begun = '';
  private readonly copy = new KeptSoon(() => this.store(), keptWithin);

  constructor() {
    const ucenter = inject(UcenterService);
    this.begin();
    // Until it is known whose it is, the editor waits for its draft.
    if (this.query.draft_id || this.unsaved.isWaiting(this.address)) this.draft.state.set('loading');
    if (this.query.mode === 'multiple') void ucenter.authorization(this.query, () => void this.getArticleDraft());
    else void this.getArticleDraft();
    this.keepCopies();
  }

  mayLeave(): boolean | Promise<boolean> {
    // An editor whose draft hasn't arrived holds nothing, and must not delete it.
    if (this.isSettled || this.draft.state() !== 'ready') return true;
    if (this.post.submitType() || this.isSaving()) return false;
    const isNothingLeft = !this.holdsWork() && !this.draft.draftId() && !this.kind.endsOnRoot;
    const isUnchanged = !!this.stored && this.stored === this.state();
    return isNothingLeft || isUnchanged ? this.settle() : this.finish();
  }

  /** Saves the post or gives it up, and says whether the page may go then. */
  private async finish(): Promise<boolean> {
    const answer = this.holdsWork() ? await this.question.ask() : 'drop';
    if (answer === 'stay') return false;
    if (answer === 'save') return (await this.saveDraft()) && this.settle();
    await this.clearDraft();
    if (this.kind.endsOnRoot) setTimeout(() => this.leave('/'));
    return !this.kind.endsOnRoot;
  }

  async publish(): Promise<void> {
    const outcome = await this.post.saveComminuty(this.draft.draftId());
    if (!outcome) return;
    // A post that waits for review keeps its draft.
    const isWaiting = outcome === 'waiting';
    this.settle();
    await (isWaiting ? auditAlert(this.common) : this.clearDraft());
    if (!isWaiting) this.showNewPost();
    this.leave(this.kind.endsOnRoot && !isWaiting ? '/' : undefined);
  }

  /** The first half-written post of the same user comes back; a draft comes from the server. */
  private async getArticleDraft(): Promise<void> {
    const copy = await this.unsaved.take(this.address);
    if (copy) this.takeUp(copy);
    else if (this.query.draft_id) this.draft.open(this.query.draft_id, (draft) => this.restore(draft));
    else this.draft.state.set('ready');
  }

  private restore(draft: ArticleDraft): void {
    restorePost(this.post, draft);
    this.post.work = workOf(draft.id);
    this.stored = this.state();
  }

  private state(): string {
    return JSON.stringify(savedPost(this.post, this.kind));
  }

  private begin(): void {
    const { content, caret, quoteInfo, group, images } = presetOf(this.query, !!this.kind.takesContent);
    this.post.institution_share_id = this.query.institution_share_id ?? '';
    this.post.typed.content.set(content);
    this.post.typed.caret.set(caret);
    this.post.quoteInfo.set(quoteInfo);
    this.post.uploadFileList.restore(images);
    if (!group) return;
    this.post.attached.groupInfo.set([group]);
    this.post.groupFlag.set(true);
  }

  private takeUp({ work, draft }: UnsavedPost): void {
    if (work) this.post.work = work;
    this.draft.draftId.set(draft.id);
    this.draft.revision = draft.revision ?? '';
    restorePost(this.post, draft);
    this.draft.state.set('ready');
  }

  private holdsWork(): boolean {
    const { typed, attached, uploadFileList, quoteInfo } = this.post;
    const hasGroup = attached.groupInfo().length > 0;
    const hasPicture = uploadFileList.entries().length > 0;
    return (
      !!typed.content() || hasGroup || !!attached.voteInfo().vote_title || hasPicture || !!quoteInfo().quote_target_id
    );
  }

  private async saveDraft(): Promise<boolean> {
    this.isSaving.set(true);
    const isWhole = await this.post.uploadFileList.whenUploaded();
    if (!isWhole) this.common.openErrToast(this.common.getLangByPath('community.text.pictureFailed'));
    const isSaved = isWhole && (await this.draft.save(savedPost(this.post, this.kind)));
    this.isSaving.set(false);
    // Its first way to the server may have worked: published from the draft, it is the same post.
    if (isSaved) this.post.putAway(this.draft.draftId());
    return isSaved;
  }

  private async clearDraft(): Promise<void> {
    await this.draft.remove();
    this.settle();
  }

  private keepCopies(): void {
    effect(() => {
      const draft = JSON.stringify(this.present());
      this.begun = this.draft.state() === 'ready' ? this.begun || draft : '';
      this.copy.note();
    });
  }

  private store(): void {
    const draft = this.present();
    if (!this.begun || this.isSettled || this.begun === JSON.stringify(draft)) return;
    const { revision } = this.draft;
    this.unsaved.keep({ work: this.post.work, address: this.address, draft: { ...draft, revision } });
  }

  private present() {
    return { id: this.draft.draftId(), ...savedPost(this.post, this.kind) };
  }

  /** For somebody else, who has signed in above the page. */
  private async makeRoom(): Promise<void> {
    this.copy.now();
    this.isSettled = true;
    await this.common.closeLoginPage();
    this.leave();
  }

  private settle(): true {
    this.isSettled = true;
    this.unsaved.forget();
    return true;
  }

  private leave(path?: string): void {
    this.leaving.leave(() => this.common.gotoBack(path, { animationDirection: 'back' }));
  }
}
