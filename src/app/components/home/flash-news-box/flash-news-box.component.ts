import { Component, computed, effect, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FlashNewsItem } from '../../../../../contract/news/flash';
import { CommonService } from '../../../service/common.service';
import { whenLanguageChanges } from '../../../service/language-changes';
import { keepForNextStart, lastScreen } from '../../../utils/last-screen';
import { IconDirective } from '../../common/icon/icon.directive';
import { RowOfDirective } from '../../long-list/row-of.directive';
import { FlashStream } from '../../news/flash/flash-stream';
import { openFlash } from '../../news/flash/open-flash';
import { RollingComponent } from '../rolling/rolling.component';

interface Essence {
  title: string;
  content: string;
  news: FlashNewsItem;
}

const rolledNews = 30;
const selectedNews = 3;
const keptNews = 3;

/** Flash news as it comes in, and the important ones of the day. */
@Component({
  selector: 'app-flash-news-box',
  imports: [IconDirective, RollingComponent, RowOfDirective, TranslatePipe],
  templateUrl: './flash-news-box.component.html',
  styleUrl: './flash-news-box.component.css',
})
export class FlashNewsBoxComponent {
  private readonly common = inject(CommonService);
  private readonly stream = new FlashStream();

  protected readonly show724 = signal(true);
  protected readonly toggleIndex = signal<1 | 2>(1);
  protected readonly isTouched = signal(false);
  /** The lines of the last time stand there until the first answer. */
  private readonly lastNews = lastScreen().flash ?? [];
  protected readonly news = computed(() => {
    const items = this.stream.items();
    return items.length ? items.slice(0, rolledNews) : this.lastNews;
  });
  protected readonly essenceList = computed(() =>
    this.news()
      .filter(({ IMPT_LEVEL }) => IMPT_LEVEL === '3')
      .slice(0, selectedNews)
      .map((news): Essence => ({ title: news.NEWS_TITLE, content: news.NEWS_TITLE, news })),
  );

  constructor() {
    this.stream.start();
    whenLanguageChanges(() => this.stream.start());
    effect(() => {
      const flash = this.stream.items().slice(0, keptNews);
      if (flash.length) keepForNextStart({ flash });
    });
  }

  protected toggleFnOrJh(index: 1 | 2): void {
    this.toggleIndex.set(index);
  }

  protected closeFlashNews(): void {
    this.show724.set(false);
  }

  protected startTouching(): void {
    this.isTouched.set(true);
  }

  protected endTouching(): void {
    this.isTouched.set(false);
  }

  protected gotoDetail({ news }: Pick<Essence, 'news'>): void {
    openFlash(news, this.common);
  }

  protected timeOf({ PUBLISHTIME }: FlashNewsItem): string {
    return PUBLISHTIME.slice(11, 16);
  }

  protected textOf({ title, content }: Essence): string {
    return title && title !== '0' ? title : content;
  }
}
