import { Component, effect, inject, input, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import '../../../components/common/areas';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { CalendarHeadComponent } from '../../../components/news/calendar/calendar-head.component';
import { EconomicCalendar } from '../../../components/news/calendar/economic-calendar';
import type { CalendarEntry, NewsEntry } from '../../../components/news/entry/news-entry';
import { NewsEntryComponent } from '../../../components/news/entry/news-entry.component';
import { FlagComponent } from '../../../components/news/flag/flag.component';
import { sharePoster } from '../../../components/news/share-poster';
import { CommonService } from '../../../service/common.service';
import { whenLanguageChanges } from '../../../service/language-changes';
import { whenColumnsMove } from '../../../service/shown-columns';
import { loadAhead } from '../../../utils/load-ahead';
import { inView } from '../../../utils/in-view';
import { storage } from '../../../utils/storage';

/** The economic calendar as a column of the home tab: figures, events and holidays of one day. */
@Component({
  selector: 'app-calendar-event',
  imports: [
    CalendarHeadComponent,
    FlagComponent,
    IconDirective,
    IonContent,
    ListStateComponent,
    NewsEntryComponent,
    TranslatePipe,
  ],
  templateUrl: './calendar-event.page.html',
  styleUrl: './calendar-event.page.css',
})
export class CalendarEventPage {
  private readonly common = inject(CommonService);
  private readonly isSeen = inView();
  readonly pageIndex = input<number>();
  protected readonly calendar = new EconomicCalendar({ startsAgain: true });

  constructor() {
    loadAhead(() => import('./calendar-event-detail.page'));
    let isAsked = false;
    whenColumnsMove(this.pageIndex, (isShown) => {
      if (isShown && !isAsked) this.calendar.load();
      isAsked ||= isShown;
    });
    whenLanguageChanges(() => isAsked && this.calendar.load());
    // It lives as long as the client: who comes back on a later day finds that day.
    effect(() => {
      if (this.isSeen() && isAsked) untracked(() => this.calendar.takeOverToday());
    });
  }

  /** That stands beside the entry, over its flag. */
  protected withoutTime(entry: CalendarEntry): NewsEntry {
    return { ...entry, time: '' };
  }

  protected gotoDetail({ record: item, kind: selectedtype }: CalendarEntry): void {
    storage.write('calendar-event-detail', JSON.stringify({ item, selectedtype }));
    this.common.gotoDetail('calendar-event-detail');
  }

  protected openShareModal({ record, kind }: CalendarEntry): void {
    void sharePoster(this.common, record, kind === 'data' ? 'calendar' : 'calendar-event');
  }
}
