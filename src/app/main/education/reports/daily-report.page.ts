import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { DailyReportColumn } from '../../../../../contract/edu/broadcast';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { DailyReports } from '../../../components/education/reports/daily-reports';
import { LoopSliderComponent } from '../../../components/home/loop-slider/loop-slider.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../service/common.service';
import { whenNewDay, whenOnline } from '../../../utils/coming-back';
import { loadAhead } from '../../../utils/load-ahead';
import { PlayButtonComponent } from './play-button.component';
import { playing } from './playing';
import { ReportRowComponent } from './report-row.component';

/** The playlist as a carousel, and all columns with their latest reports. */
@Component({
  selector: 'app-daily-report',
  imports: [
    DateFormatPipe,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    LoopSliderComponent,
    MzqheadPipe,
    PageBarComponent,
    PlayButtonComponent,
    ReportRowComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './daily-report.page.html',
  styleUrl: './daily-report.page.css',
})
export class DailyReportPage {
  private readonly common = inject(CommonService);
  protected readonly reports = inject(DailyReports);

  /** Of three cards in view the middle one is chosen, so the list begins with its last. */
  protected readonly topicList = computed(() => {
    const list = this.reports.playlist();
    return [...list.slice(-1), ...list.slice(0, -1)];
  });
  private readonly firstInView = linkedSignal({ source: () => this.topicList().length, computation: () => 0 });
  protected readonly middle = computed(() => (this.firstInView() + 1) % Math.max(1, this.topicList().length));
  protected readonly selected = computed(() => this.topicList()[this.middle()]);
  protected readonly play = playing((report) => this.reports.play(report));

  constructor() {
    void this.reports.load();
    whenOnline(() => this.reports.state() === 'failed' && void this.reports.load());
    whenNewDay(() => void this.reports.load());
    loadAhead(
      () => import('./daily-report-detail.page'),
      () => import('./more.page'),
    );
  }

  protected onShown(place: number): void {
    this.firstInView.set(place);
  }

  protected gotoMore({ column_id, column_name: name }: DailyReportColumn): void {
    const currentId = this.reports.currentAudio()?.id ?? '';
    this.common.gotoDetail(
      'daily-report-more',
      { column_id, column_name: encodeURIComponent(name), currentId },
      { name },
    );
  }
}
