import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaAnswererRate } from '../../../../../contract/qa/answer_rate';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { followPeople } from '../../../components/people/people';
import { RatingCardComponent } from '../../../components/people/rating-card.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';

/** All ratings of an answerer. */
@Component({
  selector: 'app-user-rate',
  imports: [
    CountedPipe,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RatingCardComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined">
      <app-page-bar [title]="rateList.items().length | counted: ('qa.title.userRate' | translate)" />
    </ion-header>
    <ion-content class="card">
      <app-long-list shape="media" [list]="rateList">
        <ng-template [rowOf]="rateList" let-rate>
          <app-rating-card
            hasDate
            [user]="rate.user"
            [stars]="rate.score"
            [comment]="rate.comment"
            [addtime]="'' + rate.create_time"
          />
        </ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    /* One star for each point, and no dark ones. */
    app-rating-card {
      --vt-line-strong: transparent;
    }
  `,
})
export class QaUserRatePage {
  private readonly http = inject(HttpService);
  private readonly uid = String(inject(ActivatedRoute).snapshot.params['uid'] ?? '');
  protected readonly rateList = new PagedList<QaAnswererRate>({
    idOf: ({ id }) => id,
    load: () => this.http.post('?route=qa/answer_rate/get', { answer_uid: this.uid }),
    isWhole: () => true,
  });

  constructor() {
    followPeople(this.rateList, ({ user }) => user?.uid ?? '');
    this.rateList.start();
  }
}
