import { Component, DestroyRef, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AutochartistItem } from '../../../../contract/news/autochartist';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { PatternRowComponent } from '../../components/news/pattern-row/pattern-row.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { Capture } from '../../components/snapshots/capture';
import { patternCard, patternPictures } from '../../components/snapshots/pattern-card';
import { SnapshotRowComponent } from '../../components/snapshots/snapshot-row.component';
import { CommonService } from '../../service/common.service';
import { NewsSocket } from '../../service/news-socket';
import { today } from '../../utils/dates';
import { listening } from '../../utils/listening';
import { PagedList } from '../../utils/paged-list';

/**
 * Picks a chart pattern for an article. Closes with the address of its picture: `{ url }`. It has a connection of its
 * own, which ends with it; when that can't be had, the dialog closes.
 */
@Component({
  selector: 'app-ac-chart-snapshoot',
  imports: [
    IconDirective,
    LongListComponent,
    PatternRowComponent,
    PickerFrameComponent,
    RowOfDirective,
    SnapshotRowComponent,
    TranslatePipe,
  ],
  providers: [NewsSocket],
  templateUrl: './ac-chart-snapshoot.page.html',
  styleUrl: '../snapshoot.css',
})
export class AcChartSnapshootPage {
  private readonly common = inject(CommonService);
  private readonly news = inject(NewsSocket);
  protected readonly capture = new Capture();

  protected readonly today = today();
  protected readonly list = new PagedList<AutochartistItem>({
    idOf: ({ trade_uid }) => trade_uid,
    load: (page) => this.news.load('get_autochartist', { page, pageSize: 30 }),
    refreshDelay: 1500,
  });
  protected readonly chosen = signal<AutochartistItem | undefined>(undefined);
  private pictures: ReturnType<typeof patternPictures> | undefined;
  private hasEntered = false;
  private hasFailed = false;

  constructor() {
    listening()(this.news.lineEvents('connect_error'), () => this.giveUp());
    inject(DestroyRef).onDestroy(() => this.news.close());
    this.list.start();
  }

  /** A dialog that is still on its way in can't be closed. */
  ionViewDidEnter(): void {
    this.hasEntered = true;
    if (this.hasFailed) void this.common.closeModal();
  }

  protected clickItem(item: AutochartistItem): void {
    this.chosen.set(item);
    this.pictures = patternPictures(item);
    this.pictures.catch(() => undefined);
  }

  protected confirm(): void {
    const { pictures } = this;
    // Whoever tries again after a failure needs others.
    this.pictures = undefined;
    const item = this.chosen();
    if (item) void this.capture.take(() => patternCard(item, pictures));
  }

  private giveUp(): void {
    this.hasFailed = true;
    this.news.close();
    this.common.openErrToast(this.common.getLangByPath('community.text.connectionFailed'));
    if (this.hasEntered) void this.common.closeModal();
  }
}
