import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FlashNewsItem } from '../../../../../contract/news/flash';
import { CommonService } from '../../../service/common.service';
import { NewsSocket } from '../../../service/news-socket';
import { storage } from '../../../utils/storage';
import { IconDirective } from '../../common/icon/icon.directive';
import { RollingComponent } from '../rolling/rolling.component';

interface Essence {
  title: string;
  content: string;
  news: FlashNewsItem;
}

const rolledNews = 30;
const selectedNews = 3;

/** Flash news as it comes in, and the important ones of the day. */
@Component({
  selector: 'app-flash-news-box',
  imports: [IconDirective, RollingComponent, TranslatePipe],
  templateUrl: './flash-news-box.component.html',
  styleUrl: './flash-news-box.component.css',
})
export class FlashNewsBoxComponent {
  private readonly common = inject(CommonService);
  private readonly newsSocket = inject(NewsSocket);

  protected readonly show724 = signal(true);
  protected readonly toggleIndex = signal<1 | 2>(1);
  protected readonly isTouched = signal(false);
  protected readonly news = signal<readonly FlashNewsItem[]>([]);
  protected readonly essenceList = computed(() =>
    this.news()
      .filter(({ IMPT_LEVEL }) => IMPT_LEVEL === '3')
      .slice(0, selectedNews)
      .map((news): Essence => ({ title: news.NEWS_TITLE, content: news.NEWS_TITLE, news })),
  );

  constructor() {
    const socket = this.newsSocket;
    const take = (page: FlashNewsItem[]) => this.add(page);
    const push = (news: FlashNewsItem) => this.add([news]);
    socket.on('get_news_flash', take);
    socket.on('new_news_flash', push);
    inject(DestroyRef).onDestroy(() => {
      socket.off('get_news_flash', take);
      socket.off('new_news_flash', push);
    });
    socket.emit('get_news_flash', { page: 1, pageSize: rolledNews });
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
    storage.write('flash-new-detail', JSON.stringify(news));
    this.common.gotoDetail('community/flash-new-detail', null, { name: '快讯详情', fullscreen: true });
  }

  protected timeOf({ PUBLISHTIME }: FlashNewsItem): string {
    return PUBLISHTIME.slice(11, 16);
  }

  protected textOf({ title, content }: Essence): string {
    return title && title !== '0' ? title : content;
  }

  /** Answers to other pages' requests arrive here as well, so the newest stay in front whatever comes. */
  private add(fresh: readonly FlashNewsItem[]): void {
    const known = new Map([...this.news(), ...fresh].map((news) => [news.NEWSID, news]));
    const newestFirst = [...known.values()].sort((one, other) => (one.PUBLISHTIME < other.PUBLISHTIME ? 1 : -1));
    this.news.set(newestFirst.slice(0, rolledNews));
  }
}
