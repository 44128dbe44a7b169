import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CalendarDataItem } from '../../../../../contract/news/calendar';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { StarsComponent } from '../../../components/common/stars/stars.component';
import { UsaFiguresComponent } from '../../../components/news/usa-figures.component';
import { HttpService } from '../../../service/http.service';
import { SingleRecord } from '../../../utils/single-record';
import { TrendChartComponent } from './trend-chart.component';

/** One release of an indicator, and how the indicator has moved: what was announced beside what was expected. */
@Component({
  selector: 'app-us-data-detail',
  imports: [
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    StarsComponent,
    TranslatePipe,
    TrendChartComponent,
    UsaFiguresComponent,
  ],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'home.text.US-data' | translate" /></ion-header>
    <ion-content class="card">
      @if (history.state() === 'shown') {
        <section>
          <h2>{{ theData().IDX_DESC_CN }}&nbsp;<app-stars [value]="theData().IDX_RELEVANCE ?? 0" [of]="3" /></h2>
          <app-usa-figures [data]="theData()" />
          <h3>{{ 'news.title.trend_chart' | translate }}</h3>
          <app-trend-chart [releases]="dataList()" />
        </section>
      } @else {
        <app-list-state [list]="history" [rows]="4" />
      }
    </ion-content>
  `,
  styles: `
    section {
      padding: 16px var(--vt-edge) 24px;
    }
    h2 {
      margin-bottom: 12px;
    }
    h3 {
      margin: 24px 0 12px;
    }
  `,
})
export class USDataDetailPage {
  private readonly http = inject(HttpService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParams as { IDX_ID?: string; ID?: string };

  protected readonly history = new SingleRecord(() => {
    const body = { page: 1, pageSize: 100, index_id: this.query.IDX_ID ?? '' };
    return this.http.post('?route=news/economic_calendar/get_usa_data', body);
  });
  protected readonly dataList = computed(() => this.history.record() ?? []);
  protected readonly theData = computed<Partial<CalendarDataItem>>(
    () => this.dataList().find(({ ID }) => ID === this.query.ID) ?? {},
  );

  constructor() {
    this.history.load();
  }
}
