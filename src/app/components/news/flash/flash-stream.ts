import { inject } from '@angular/core';
import type { FlashNewsItem } from '../../../../../contract/news/flash';
import { NewsSocket } from '../../../service/news-socket';
import { listening } from '../../../utils/listening';
import { PagedList } from '../../../utils/paged-list';

const pageSize = 30;
const idOf = ({ NEWSID }: FlashNewsItem) => NEWSID;

/**
 * The stream of flash news, the newest first. News join it as they come in. After a lost line it asks what has come out
 * meanwhile, so that there is no hole.
 */
export class FlashStream extends PagedList<FlashNewsItem> {
  private readonly news: NewsSocket;
  /** Ids of the news that have joined; the server may say the same again. */
  private readonly pushed = new Set<string>();

  /** With "load" the reader is told when there is no answer, as in a list that he pulls and scrolls. */
  constructor(way: 'load' | 'ask' = 'ask') {
    const news = inject(NewsSocket);
    const load = (page: number) => news[way]('get_news_flash', { page, pageSize });
    super({ idOf, load, refreshDelay: 1000, renews: 'itself' });
    this.news = news;
    const listen = listening();
    listen(news.heard('new_news_flash'), (item) => this.push(item));
    listen(news.heard('connection'), () => this.fillHole());
  }

  private push(item: FlashNewsItem): void {
    if (this.pushed.has(item.NEWSID)) return;
    this.pushed.add(item.NEWSID);
    // The answer to a first page that is still to come has everything that came out before it.
    if (this.state() === 'shown') this.join([item, ...this.items().filter(({ NEWSID }) => NEWSID !== item.NEWSID)]);
  }

  private fillHole(): void {
    if (this.state() === 'failed') this.start();
    if (this.state() !== 'shown') return;
    this.news.ask('get_news_flash', { page: 1, pageSize }).subscribe({
      next: ({ data }) => data && this.state() === 'shown' && this.merge(data),
      error: () => undefined,
    });
  }

  /** When none of the newest is known, nobody knows what is missing between them and the rows: the list starts anew. */
  private merge(newest: readonly FlashNewsItem[]): void {
    const known = new Set(this.items().map(idOf));
    const missed = newest.filter((item) => !known.has(item.NEWSID));
    const isConnected = missed.length < newest.length;
    if (!isConnected) this.page.set(1);
    if (missed.length) this.join(isConnected ? [...missed, ...this.items()] : missed);
  }
}
