import { inject, Injectable, type Type } from '@angular/core';
import { PlainPage } from '../../../components/common/plain/plain.page';
import { EditorPickers } from '../../../components/editor/editor-pickers';
import { ArticlePictures } from './article-pictures';
import { ArticleTools } from './article-tools';
import { LONG_ARTICLE_KIND } from './kinds';
import { LongArticle } from './long-article';

/** Puts pictures of the market into the text. Each opens the dialog that makes one. */
@Injectable()
export class MarketInserts {
  private readonly article = inject(LongArticle);
  private readonly kind = inject(LONG_ARTICLE_KIND);
  private readonly pickers = inject(EditorPickers);
  private readonly pictures = inject(ArticlePictures);
  private readonly tools = inject(ArticleTools);
  private readonly lines = this.kind.linesBehindMarket ?? 1;

  showMarketSnapshoot(): Promise<void> {
    return this.insert(PlainPage, this.lines, { title: 'community.text.marketOption0', isDialog: true });
  }

  showTradingView(): Promise<void> {
    return this.insert(PlainPage, this.lines, { title: 'community.text.marketOption1', isDialog: true });
  }

  showNewsSnapshoot(): Promise<void> {
    return this.insert(PlainPage, this.lines, { title: 'community.text.marketOption2', isDialog: true });
  }

  showCalendar(): Promise<void> {
    return this.insert(PlainPage, this.lines, { title: 'community.text.marketOption3', isDialog: true });
  }

  showACchart(): Promise<void> {
    return this.insert(PlainPage, 1, { title: 'community.text.marketOption4', isDialog: true });
  }

  showCentralBank(): Promise<void> {
    return this.insert(PlainPage, 1, { title: 'community.text.marketOption5', isDialog: true });
  }

  showOrder(): Promise<void> {
    return this.tools.showOrder();
  }

  async snapshootOrder(): Promise<void> {
    return this.insert(PlainPage, 1, { title: 'community.text.marketOption7', isDialog: true });
  }

  private async insert(dialog: Type<unknown>, lines: number, inputs = {}): Promise<void> {
    this.tools.hideKeyboard();
    const picture = await this.pickers.picture(dialog, inputs);
    if (picture) this.pictures.insertBlock(this.article.editor?.cursor() ?? 0, picture.url, lines);
  }
}
