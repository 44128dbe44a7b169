import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { calendarEntry, type CalendarKind, type CalendarRecord } from '../../../components/news/entry/news-entry';
import { NewsEntryComponent } from '../../../components/news/entry/news-entry.component';
import { FlagComponent } from '../../../components/news/flag/flag.component';
import { handedOver } from '../../../components/news/handed-over';
import { ShareNoteComponent } from '../../../components/news/share-note/share-note.component';
import { sharePoster } from '../../../components/news/share-poster';
import { CommonService } from '../../../service/common.service';

interface CalendarDetailState {
  item: CalendarRecord;
  selectedtype: CalendarKind;
}

const titles: Record<string, string | undefined> = {
  data: 'news.title.economicData',
  event: 'news.title.financialEvents',
  holiday: 'news.title.holidayForecast',
};

/** One date of the calendar. The list puts it into the storage before it opens this page. */
@Component({
  selector: 'app-calendar-event-detail',
  imports: [
    FlagComponent,
    IonContent,
    IonHeader,
    NewsEntryComponent,
    NoDataComponent,
    PageBarComponent,
    ShareNoteComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined"
      ><app-page-bar [title]="title | translate" [heard]="'news.title.details' | translate"
    /></ion-header>
    <ion-content class="card">
      @if (entry) {
        <app-flag [country]="entry.country" />
        <app-news-entry class="whole" [entry]="entry">
          <div words class="words">{{ entry.title }}</div>
        </app-news-entry>
      } @else {
        <app-no-data />
      }
      <app-share-note (share)="openShareModal()" />
    </ion-content>
  `,
  styleUrls: ['../flash/news-detail.css', './calendar-event-detail.page.css'],
})
export class CalendarEventDetailPage {
  private readonly common = inject(CommonService);
  private readonly state = handedOver<CalendarDetailState>('calendar-event-detail') ?? {};

  private readonly kind = this.state.selectedtype ?? 'event';
  protected readonly title = titles[this.state.selectedtype ?? ''] ?? '';
  protected readonly entry = this.state.item?.ID ? calendarEntry(this.state.item, this.kind) : undefined;

  protected openShareModal(): void {
    void sharePoster(this.common, this.state.item, this.kind === 'data' ? 'calendar' : 'calendar-event');
  }
}
