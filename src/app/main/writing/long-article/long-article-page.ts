import { computed, DestroyRef, Directive, inject, viewChild } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { KeyboardPort } from '../../../service/platform/keyboard.port';
import { type HoldsWork, keepsWork } from '../../../service/unsaved-work';
import { loadAhead } from '../../../utils/load-ahead';
import { ArticleKeeper } from './article-keeper';
import { ArticlePaperComponent } from './article-paper.component';
import { EditorHeights } from './editor-heights';
import { LONG_ARTICLE_KIND } from './kinds';
import { LongArticle } from './long-article';

/** What the pages of all editors of long articles do; each has its own layout. */
@Directive()
export abstract class LongArticlePage implements HoldsWork {
  private readonly article = inject(LongArticle);
  private readonly keeper = inject(ArticleKeeper);
  private readonly paper = viewChild.required(ArticlePaperComponent);
  protected readonly keyboard = inject(KeyboardPort);
  protected readonly heights = new EditorHeights(inject(CommonService).judgeDeviceType().isIOS);
  protected readonly isBusy = computed(() => this.keeper.submitType() || this.keeper.draft.state() !== 'ready');
  private isEntered = false;

  constructor() {
    keepsWork(this);
    loadAhead(() => import('./haowen-operation.page'));
    if (inject(LONG_ARTICLE_KIND).movesCloseKeyboard) this.closeKeyboardOnMoves();
  }

  mayLeave(): boolean | Promise<boolean> {
    return this.keeper.mayLeave();
  }

  ionViewWillEnter(): void {
    this.keeper.enter();
  }

  ionViewDidEnter(): void {
    if (this.isEntered) return;
    this.isEntered = true;
    this.paper().begin();
  }

  /** A finger that moves over the page. */
  private closeKeyboardOnMoves(): void {
    const ends = new AbortController();
    inject(DestroyRef).onDestroy(() => ends.abort());
    document.addEventListener('touchmove', () => this.article.editor?.blur(), { passive: true, signal: ends.signal });
  }
}
