import { Component, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { CalendarHeadComponent } from '../../components/news/calendar/calendar-head.component';
import { EconomicCalendar } from '../../components/news/calendar/economic-calendar';
import { type CalendarEntry, clockOf, type NewsEntry } from '../../components/news/entry/news-entry';
import { NewsEntryComponent } from '../../components/news/entry/news-entry.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { Capture } from '../../components/snapshots/capture';
import { newsCard } from '../../components/snapshots/news-card';
import { SnapshotRowComponent } from '../../components/snapshots/snapshot-row.component';

/** Picks a date of the economic calendar for an article. Closes with the address of its picture: `{ url }`. */
@Component({
  selector: 'app-calendar-snapshoot',
  imports: [
    CalendarHeadComponent,
    ListStateComponent,
    NewsEntryComponent,
    PickerFrameComponent,
    SnapshotRowComponent,
    TranslatePipe,
  ],
  templateUrl: './calendar-snapshoot.page.html',
  styleUrl: '../snapshoot.css',
})
export class CalendarSnapshootPage {
  protected readonly capture = new Capture();
  protected readonly calendar = new EconomicCalendar();
  /** Another day, kind or switch forgets it. */
  protected readonly chosen = linkedSignal<number, CalendarEntry | undefined>({
    source: this.calendar.changes,
    computation: () => undefined,
  });

  constructor() {
    this.calendar.load();
  }

  /** Markets are closed for a whole day: of a holiday only the clock is told. */
  protected withTime(entry: CalendarEntry): NewsEntry {
    return { ...entry, time: clockOf(entry.at, entry.kind === 'holiday' ? 'hh:mm' : 'yyyy-MM-dd hh:mm') };
  }

  protected clickItem(entry: CalendarEntry): void {
    this.chosen.set(entry);
  }

  protected confirm(): void {
    const entry = this.chosen();
    if (!entry) return;
    const time = clockOf(entry.at, entry.kind === 'holiday' ? 'yyyy-MM-dd' : 'yyyy-MM-dd hh:mm');
    void this.capture.take(() => newsCard({ ...entry, time }, '来源：财经日历'));
  }
}
