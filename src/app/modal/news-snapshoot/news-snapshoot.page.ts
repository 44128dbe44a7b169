import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FlashNewsItem } from '../../../../contract/news/flash';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { flashEntry, type NewsEntry } from '../../components/news/entry/news-entry';
import { NewsEntryComponent } from '../../components/news/entry/news-entry.component';
import { ImportantSwitchComponent } from '../../components/news/important-switch/important-switch.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { Capture } from '../../components/snapshots/capture';
import { newsCard } from '../../components/snapshots/news-card';
import { SnapshotRowComponent } from '../../components/snapshots/snapshot-row.component';
import { NewsSocket } from '../../service/news-socket';
import { PagedList } from '../../utils/paged-list';

/** Picks a piece of flash news for an article. Closes with the address of its picture: `{ url }`. */
@Component({
  selector: 'app-news-snapshoot',
  imports: [
    ImportantSwitchComponent,
    LongListComponent,
    NewsEntryComponent,
    PickerFrameComponent,
    RowOfDirective,
    SnapshotRowComponent,
    TranslatePipe,
  ],
  templateUrl: './news-snapshoot.page.html',
  styleUrl: '../snapshoot.css',
})
export class NewsSnapshootPage {
  private readonly news = inject(NewsSocket);
  protected readonly capture = new Capture();

  protected readonly list = new PagedList<FlashNewsItem>({
    idOf: ({ NEWSID }) => NEWSID,
    load: (page) => this.news.load('get_news_flash', { page, pageSize: 30 }),
  });
  protected readonly isOnlyImportant = signal(false);
  protected readonly chosen = signal<FlashNewsItem | undefined>(undefined);
  protected readonly isImportant = ({ IMPT_LEVEL }: FlashNewsItem): boolean => IMPT_LEVEL === '3';

  constructor() {
    this.list.start();
  }

  /** With its day: an article is read later. */
  protected entryOf(item: FlashNewsItem): NewsEntry {
    return { ...flashEntry(item), time: item.PUBLISHTIME };
  }

  protected toggle(): void {
    this.chosen.set(undefined);
    this.isOnlyImportant.update((isOn) => !isOn);
  }

  protected clickItem(item: FlashNewsItem): void {
    this.chosen.set(item);
  }

  protected confirm(): void {
    const item = this.chosen();
    if (item) void this.capture.take(() => newsCard(this.entryOf(item), '来源：7*24快讯'));
  }
}
