import {
  afterNextRender,
  afterRenderEffect,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GrowingDirective } from '../../../components/common/growing/growing.directive';
import { DraftStateComponent } from '../../../components/editor/draft-state.component';
import { RichEditorComponent } from '../../../components/rich-editor/rich-editor.component';
import { isOfComposition } from '../../../utils/composing';
import { ArticleKeeper } from './article-keeper';
import { ArticlePictures } from './article-pictures';
import { ArticleTools } from './article-tools';
import { LONG_ARTICLE_KIND } from './kinds';
import { longestTitle, LongArticle } from './long-article';

/** The title of a long article and its text. They stay under a draft that is still on its way. */
@Component({
  selector: 'app-article-paper',
  imports: [DraftStateComponent, GrowingDirective, RichEditorComponent, TranslatePipe],
  templateUrl: './article-paper.component.html',
  styleUrl: './article-paper.component.css',
})
export class ArticlePaperComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly article = inject(LongArticle);
  protected readonly keeper = inject(ArticleKeeper);
  protected readonly kind = inject(LONG_ARTICLE_KIND);
  protected readonly pictures = inject(ArticlePictures);
  protected readonly tools = inject(ArticleTools);
  /** Of the text at the least, in points: a finger finds it everywhere. */
  readonly height = input(0);
  readonly focused = output<void>();
  readonly left = output<void>();

  private readonly editor = viewChild.required(RichEditorComponent);
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');
  private readonly growing = viewChild.required(GrowingDirective);

  protected readonly longest = longestTitle;
  protected readonly nearlyFull = longestTitle - 20;

  constructor() {
    const whenSmaller = new ResizeObserver(() => this.keepCursorInSight());
    inject(DestroyRef).onDestroy(() => whenSmaller.disconnect());
    afterNextRender(() => {
      this.article.editor = this.editor();
      whenSmaller.observe(this.element);
    });
    afterRenderEffect(() => {
      this.article.title();
      this.growing().fit();
    });
  }

  /** Who begins an article begins with its title, unless he was quicker and writes already. */
  begin(): void {
    const isWriting = this.element.contains(document.activeElement);
    if (!isWriting && !this.article.title()) this.field().nativeElement.focus();
  }

  /** Pasted lines become one. */
  protected writeTitle(field: HTMLTextAreaElement): void {
    if (field.value.includes('\n')) field.value = field.value.replace(/\s*\n\s*/g, ' ');
    this.article.title.set(field.value);
  }

  protected turnFromTitle(event: Event): void {
    if (isOfComposition(event)) return;
    event.preventDefault();
    this.editor().focus();
  }

  protected turnToTitle(): void {
    if (this.kind.titleClosesPanels) this.tools.clear();
  }

  protected turnToText(): void {
    this.tools.closePanels();
    this.focused.emit();
  }

  /** A keyboard or a panel takes half of the page. */
  private keepCursorInSight(): void {
    const isInTitle = document.activeElement === this.field().nativeElement;
    if (!isInTitle && this.keeper.draft.state() === 'ready') this.editor().showCursor();
  }

  /** Below a short text, too, a tap goes on with it. */
  protected goOn({ target, currentTarget }: Event): void {
    if (target === currentTarget) this.editor().focus();
  }
}
