import { Component, computed, type ElementRef, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EmojiPickerComponent } from '../../../components/common/emoji-picker/emoji-picker.component';
import { PanelDirective } from '../../../components/common/panel/panel.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { AttachedChipsComponent } from '../../../components/editor/attached-chips.component';
import { type Tool, ToolRowComponent } from '../../../components/editor/tool-row.component';
import { PictureFieldDirective } from '../../../components/uploads/picture-field.directive';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ArticlePictures } from './article-pictures';
import { ArticleTools, tool } from './article-tools';
import { LONG_ARTICLE_KIND } from './kinds';
import { LongArticle } from './long-article';
import { MarketInserts } from './market-inserts';

/** What hangs on a long article, its tools, and the panels that take the keyboard's place. */
@Component({
  selector: 'app-article-foot',
  imports: [
    AttachedChipsComponent,
    EmojiPickerComponent,
    IconDirective,
    PanelDirective,
    PictureFieldDirective,
    ToolRowComponent,
    TranslatePipe,
  ],
  templateUrl: './article-foot.component.html',
  styleUrl: './article-foot.component.css',
})
export class ArticleFootComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly hasMarket = inject(LONG_ARTICLE_KIND).hasMarket;
  private readonly market = inject(MarketInserts);
  protected readonly article = inject(LongArticle);
  protected readonly pictures = inject(ArticlePictures);
  protected readonly tools = inject(ArticleTools);

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly toolbar: readonly Tool[] = [
    { button: tool.format, icon: 'style', label: 'community.text.textStyle', use: () => this.tools.openFormats() },
    { button: tool.emoji, icon: 'smile', label: 'community.text.emoticon', use: () => this.tools.openEmoji() },
    { button: tool.image, icon: 'image', label: 'community.text.addPicture', use: () => this.selectFile() },
    { button: tool.vote, icon: 'vote', label: 'community.title.vote', use: () => this.tools.openVoteModal() },
    this.hasMarket
      ? { button: tool.order, icon: 'candles', label: 'community.text.market', use: () => this.showMarket() }
      : { button: tool.order, icon: 'order', label: 'community.text.marketOption6', use: () => this.showOrder() },
    { button: tool.at, icon: 'at', label: 'community.text.mention', use: () => this.tools.openAtModal() },
    { button: tool.topic, icon: 'topic', label: 'modal.label.topic', use: () => this.tools.openTopicModal() },
    { button: tool.group, icon: 'people', label: 'community.text.circle', use: () => this.tools.openGroupModal() },
    { icon: 'enter', label: 'community.text.newLine', use: () => this.tools.newLine() },
  ];

  protected readonly styles: readonly Tool[] = [
    { icon: 'left', label: 'community.text.alignLeft', use: () => this.format('align', false) },
    { icon: 'centre', label: 'community.text.center', use: () => this.format('align', 'center') },
    { icon: 'right', label: 'community.text.alignRight', use: () => this.format('align', 'right') },
    { icon: 'quote', label: 'community.text.quote', use: () => this.format('blockquote', true) },
    { icon: 'heading', label: 'community.text.title', use: () => this.format('header', 1) },
    { icon: 'doc', label: 'community.text.text', use: () => this.makeBodyText() },
  ];

  protected readonly inserts: readonly Tool[] = [
    { icon: 'shot', label: 'community.text.marketOption0', use: () => this.market.showMarketSnapshoot() },
    { icon: 'candles', label: 'community.text.marketOption1', use: () => this.market.showTradingView() },
    { icon: 'flash', label: 'community.text.marketOption2', use: () => this.market.showNewsSnapshoot() },
    { icon: 'calendar', label: 'community.text.marketOption3', use: () => this.market.showCalendar() },
    { icon: 'pattern', label: 'community.text.marketOption4', use: () => this.market.showACchart() },
    { icon: 'bank', label: 'community.text.marketOption5', use: () => this.market.showCentralBank() },
    { icon: 'order', label: 'community.text.marketOption6', use: () => this.market.showOrder() },
    { icon: 'trend', label: 'community.text.marketOption7', use: () => this.market.snapshootOrder() },
  ];

  protected readonly panel = computed(() => {
    const { showTextFormat, showMarketInfo } = this.tools.config();
    return showTextFormat ? this.styles : showMarketInfo ? this.inserts : undefined;
  });

  protected takeFile(field: HTMLInputElement): void {
    const [file] = field.files ?? [];
    if (file) this.pictures.upload(file);
    // Or the same picture could not be chosen again.
    field.value = '';
  }

  /** Of the chip, which stands for itself. */
  protected changeOrder(): void {
    this.tools.clear();
    void this.tools.showOrder();
  }

  private showMarket(): void {
    this.tools.showMarket();
    this.market.prepare();
  }

  private showOrder(): void {
    this.tools.use(tool.order);
    void this.tools.showOrder();
  }

  private selectFile(): void {
    this.tools.use(tool.image);
    if (this.http.getToken()) this.field().nativeElement.click();
    else this.common.openLoginPage();
  }

  private format(name: string, value: unknown): void {
    this.article.editor?.format(name, value);
  }

  private makeBodyText(): void {
    this.format('header', false);
    this.format('blockquote', false);
  }
}
