import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { BroadcastItem } from '../../../../../contract/edu/broadcast';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';
import { decodeText } from '../../../utils/plain-text';
import { playing } from './playing';
import { ReportRowComponent } from './report-row.component';

/** All reports of one column. */
@Component({
  selector: 'app-daily-report-more',
  imports: [
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    ReportRowComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined"
      ><app-page-bar otherwise="/tabs/education" [title]="column_name" [heard]="'news.title.daily-report' | translate"
    /></ion-header>
    <ion-content>
      <app-long-list shape="media" [list]="list">
        <ng-template [rowOf]="list" let-report><app-report-row [data]="report" (played)="play(report)" /></ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    app-long-list {
      --from: 92px;
    }
  `,
})
export class DailyReportMorePage {
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParams as Record<string, string | undefined>;
  private readonly column_id = this.query['column_id'] ?? '';
  protected readonly column_name = decodeText(this.query['column_name'] ?? '');

  protected readonly list = new PagedList<BroadcastItem>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=edu/broadcast/search', { page, pageSize: 30, column_id: this.column_id || '0' }),
    asksEmptyPageAgain: true,
  });
  protected readonly play = playing((data) => this.events.setDailyReportData({ code: '0', data }));

  constructor() {
    this.list.start();
  }
}
