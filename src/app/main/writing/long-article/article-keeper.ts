import { Location } from '@angular/common';
import { effect, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ServerDraft } from '../../../components/editor/server-draft';
import { UnsavedPosts } from '../../../components/editor/unsaved-posts';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { SaveQuestion } from '../../../service/save-question';
import { UcenterService } from '../../../service/ucenter.service';
import type { HoldsWork } from '../../../service/unsaved-work';
import { KeptSoon } from '../../../utils/kept-soon';
import { ArticlePictures } from './article-pictures';
import { LONG_ARTICLE_KIND } from './kinds';
import { LongArticle } from './long-article';

interface EditorQuery {
  id?: string;
  join_proposal_id?: string;
  mode?: string;
}

/** Writing a long text into the storage with each key would be felt. */
const copiedWithin = 1000;

/**
 * Keeps a long article as a draft on the server, and leads on to its settings. What the server hasn't yet stands on the
 * phone as well, in case the client ends.
 */
@Injectable()
export class ArticleKeeper implements HoldsWork {
  private readonly article = inject(LongArticle);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly location = inject(Location);
  private readonly pictures = inject(ArticlePictures);
  private readonly question = inject(SaveQuestion);
  private readonly query: EditorQuery = inject(ActivatedRoute).snapshot.queryParams;

  readonly draft = new ServerDraft('2');
  readonly submitType = signal(false);
  private readonly unsaved = new UnsavedPosts(
    'community_article_draft_haowen',
    this.query.mode === 'multiple' ? undefined : () => void this.makeRoom(),
  );
  private readonly copy = new KeptSoon(() => this.store(), copiedWithin);
  /** The settings lie above, and the text is what the server has. */
  private isInSettings = false;
  /** The server doesn't have all of it. */
  private isChanged = false;
  /** What was restored needs no copy. */
  private restored = '';
  /** Nothing is left to keep: the page may go. */
  private isSettled = false;

  constructor() {
    if (inject(LONG_ARTICLE_KIND).signsIn && this.query.mode === 'multiple') {
      void inject(UcenterService).authorization(this.query);
    }
    const { join_proposal_id } = this.query;
    this.article.begin(join_proposal_id);
    if (this.query.id || this.unsaved.isWaiting('')) this.draft.state.set('loading');
    void this.takeUp();
    this.keepCopies();
  }

  private async takeUp(): Promise<void> {
    const { id = '', join_proposal_id } = this.query;
    const copy = await this.unsaved.take(id);
    if (copy) {
      this.isChanged = true;
      this.draft.draftId.set(copy.draft.id);
      this.draft.revision = copy.draft.revision ?? '';
      this.article.restore({ ...copy.draft, ...(join_proposal_id && { join_proposal_id }) });
    } else if (id) {
      this.load(id);
      return;
    }
    this.draft.state.set('ready');
  }

  /** Only the settings change the draft while they lie above: everything else leaves the text as it stands. */
  enter(): void {
    if (this.isInSettings) this.load(this.draft.draftId());
    this.isInSettings = false;
  }

  /** The text was changed. */
  noteChange(): void {
    this.isInSettings = false;
    this.isChanged = true;
    this.copy.note();
  }

  /** On to the settings. */
  async saveComminuty(): Promise<void> {
    const complaint = this.article.complaint();
    if (complaint) this.common.openErrToast(complaint);
    else if (!this.http.getToken()) this.common.openLoginPage();
    else if (!this.submitType() && (await this.saveDraft({ isQuiet: true }))) {
      this.isInSettings = true;
      this.nameDraft();
      this.common.gotoDetail('haowen-operation', { draftId: this.draft.draftId() }, { inside: true });
    }
  }

  mayLeave(): boolean | Promise<boolean> {
    // An editor whose draft hasn't arrived holds nothing.
    if (this.isSettled || this.draft.state() !== 'ready') return true;
    if (this.submitType()) return false;
    const isSaved = !this.isChanged && !!this.draft.draftId();
    return this.article.holdsWork() && !isSaved ? this.finish() : this.settle();
  }

  /** Leads to the first page of all. */
  gotoBack(): void {
    this.common.gotoBack('/', { animationDirection: 'back' });
  }

  private async finish(): Promise<boolean> {
    const answer = await this.question.ask();
    if (answer === 'stay' || (answer === 'save' && !(await this.saveDraft()))) return false;
    this.settle();
    setTimeout(() => this.gotoBack());
    return false;
  }

  /** For somebody else, who has signed in above the page. */
  private async makeRoom(): Promise<void> {
    this.copy.now();
    this.isSettled = true;
    await this.common.closeLoginPage();
    this.leaving.leave(() => this.gotoBack());
  }

  private settle(): true {
    this.forgetCopy();
    return (this.isSettled = true);
  }

  /** The page's own address says which draft it is about: who loads the settings anew and goes back finds it again. */
  private nameDraft(): void {
    const [path = '', query] = this.location.path().split('?');
    const named = new URLSearchParams(query);
    named.set('id', this.draft.draftId());
    this.location.replaceState(path, named.toString(), this.location.getState());
  }

  private load(id: string): void {
    this.draft.open(id, (draft) => {
      this.article.restore(draft);
      this.restored = this.outline();
      this.isChanged = false;
    });
  }

  /** All but the text, which tells of its changes itself. */
  private outline(): string {
    return JSON.stringify([this.article.title(), this.article.attached.saved()]);
  }

  private async saveDraft(options = {}): Promise<boolean> {
    this.submitType.set(true);
    const isSaved = (await this.pictures.whenUploaded()) && (await this.draft.save(this.article.saved(), options));
    if (isSaved) this.forgetCopy();
    this.isChanged = !isSaved;
    this.submitType.set(false);
    return isSaved;
  }

  private keepCopies(): void {
    let before = this.outline();
    effect(() => {
      const now = this.outline();
      if (now !== before && now !== this.restored) this.noteChange();
      before = now;
    });
  }

  private store(): void {
    if (this.isSettled || this.draft.state() !== 'ready') return;
    const draft = { id: this.draft.draftId(), revision: this.draft.revision, ...this.article.saved() };
    this.unsaved.keep({ address: draft.id, draft });
  }

  private forgetCopy(): void {
    this.copy.forget();
    this.unsaved.forget();
  }
}
