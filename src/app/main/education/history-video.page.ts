import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ReplayVideo } from '../../../../contract/community/video';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';
import { ReplayComponent } from './replay.component';

/** Recorded talks, which play where they stand. */
@Component({
  selector: 'app-history-video',
  imports: [IonContent, IonHeader, LongListComponent, PageBarComponent, ReplayComponent, RowOfDirective, TranslatePipe],
  template: `
    <ion-header class="lined"
      ><app-page-bar otherwise="/tabs/education" [title]="'education.title.review' | translate"
    /></ion-header>
    <ion-content>
      <app-long-list [list]="list">
        <ng-template [rowOf]="list" let-video><app-replay class="sect" [video]="video" /></ng-template>
      </app-long-list>
    </ion-content>
  `,
})
export class HistoryVideoPage {
  private readonly http = inject(HttpService);

  protected readonly list = new PagedList<ReplayVideo>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=community/video/get', { page, pageSize: 20, expert_uid: '', type: '', keyword: '' }),
    refreshDelay: 1500,
  });

  constructor() {
    this.list.start();
  }

  /** On the way back from a speaker. */
  ionViewWillEnter(): void {
    this.list.lookAgain();
  }
}
