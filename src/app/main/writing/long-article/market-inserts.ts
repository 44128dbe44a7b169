import { inject, Injectable, type Type } from '@angular/core';
import { EditorPickers } from '../../../components/editor/editor-pickers';
import type { SnapshotResult } from '../../../components/snapshots/capture';
import { ArticlePictures } from './article-pictures';
import { ArticleTools } from './article-tools';
import { LONG_ARTICLE_KIND } from './kinds';
import { LongArticle } from './long-article';

const chartDialog = () => import('../../../modal/trading-view-img/trading-view-img.page');

/** Puts pictures of the market into the text. Each opens the dialog that makes one. */
@Injectable()
export class MarketInserts {
  private readonly article = inject(LongArticle);
  private readonly kind = inject(LONG_ARTICLE_KIND);
  private readonly pickers = inject(EditorPickers);
  private readonly pictures = inject(ArticlePictures);
  private readonly tools = inject(ArticleTools);
  private readonly lines = this.kind.linesBehindMarket ?? 1;

  /** The chart is by far the largest of them: it comes while the author looks at what there is. */
  prepare(): void {
    const library = import('../../../components/market-chart/chart-widget').then(({ chartLibrary }) => chartLibrary());
    void Promise.all([chartDialog(), library]).catch(() => undefined);
  }

  async showMarketSnapshoot(): Promise<void> {
    const { MarketSnapshootPage } = await import('../../../modal/market-snapshoot/market-snapshoot.page');
    await this.insert(MarketSnapshootPage, this.lines);
  }

  async showTradingView(): Promise<void> {
    const { TradingViewImgPage } = await chartDialog();
    await this.insert(TradingViewImgPage, this.lines, { _symbol: 'LLG' });
  }

  async showNewsSnapshoot(): Promise<void> {
    const { NewsSnapshootPage } = await import('../../../modal/news-snapshoot/news-snapshoot.page');
    await this.insert(NewsSnapshootPage, this.lines);
  }

  async showCalendar(): Promise<void> {
    const { CalendarSnapshootPage } = await import('../../../modal/calendar-snapshoot/calendar-snapshoot.page');
    await this.insert(CalendarSnapshootPage, this.lines);
  }

  async showACchart(): Promise<void> {
    const { AcChartSnapshootPage } = await import('../../../modal/ac-chart-snapshoot/ac-chart-snapshoot.page');
    await this.insert(AcChartSnapshootPage);
  }

  async showCentralBank(): Promise<void> {
    const { CentralBankSnapshootPage } =
      await import('../../../modal/central-bank-snapshoot/central-bank-snapshoot.page');
    await this.insert(CentralBankSnapshootPage);
  }

  /** It hangs on the article, and is no picture. */
  showOrder(): Promise<void> {
    return this.tools.showOrder();
  }

  async snapshootOrder(): Promise<void> {
    this.put(await this.pickers.orderPicture(this.article.attached.orderData()));
  }

  private async insert(dialog: Type<unknown>, lines = 1, inputs = {}): Promise<void> {
    this.tools.hideKeyboard();
    this.put(await this.pickers.picture(dialog, inputs), lines);
  }

  private put(picture?: SnapshotResult, lines = 1): void {
    if (picture) this.pictures.insertBlock(this.article.editor?.cursor() ?? 0, picture.url, lines);
  }
}
