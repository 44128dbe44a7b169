import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { FlashNewsItem } from '../../../../../contract/news/flash';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { flashEntry } from '../../../components/news/entry/news-entry';
import { NewsEntryComponent } from '../../../components/news/entry/news-entry.component';
import { ShareNoteComponent } from '../../../components/news/share-note/share-note.component';
import { sharePoster } from '../../../components/news/share-poster';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { SingleRecord } from '../../../utils/single-record';
import { handedOver } from '../../../components/news/handed-over';

/** One flash in full. The list puts it into the storage before it opens this page. */
@Component({
  selector: 'app-flash-new-detail',
  imports: [
    IonContent,
    IonHeader,
    NewsEntryComponent,
    NoDataComponent,
    PageBarComponent,
    SafeHtmlPipe,
    ShareNoteComponent,
    TranslatePipe,
  ],
  templateUrl: './flash-new-detail.page.html',
  styleUrl: './news-detail.css',
})
export class FlashNewDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly item = handedOver<FlashNewsItem>('flash-new-detail');
  protected readonly entry = this.item?.NEWSID ? flashEntry(this.item as FlashNewsItem) : undefined;
  /** The long text that the server keeps beside the short one. */
  private readonly details = new SingleRecord(() =>
    this.http.post('?route=cms/news_flash/news_flash_details', { new_id: this.item?.NEWSID ?? '' }),
  );
  protected readonly content = computed(() => this.details.record()?.CONTENT ?? '');

  constructor() {
    if (this.item?.NEWSID) this.details.load();
  }

  protected openShareModal(): void {
    void sharePoster(this.common, this.item, this.item?.NEWSTYPE ?? '');
  }
}
