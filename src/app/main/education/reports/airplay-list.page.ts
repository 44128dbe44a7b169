import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { DailyReports } from '../../../components/education/reports/daily-reports';
import { playing } from './playing';
import { ReportRowComponent } from './report-row.component';

/** What the player plays, one after the other. */
@Component({
  selector: 'app-airplay-list',
  imports: [IonContent, IonHeader, NoDataComponent, PageBarComponent, ReportRowComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'education.title.playlist' | translate" /></ion-header>
    <ion-content class="card">
      @for (report of reports.playlist(); track report.id) {
        <app-report-row [data]="report" (played)="play(report)" />
      } @empty {
        <app-no-data />
      }
    </ion-content>
  `,
})
export class AirplayListPage {
  protected readonly reports = inject(DailyReports);
  protected readonly play = playing((report) => this.reports.play(report));

  constructor() {
    void this.reports.load();
  }
}
