import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Proposal } from '../../../../../contract/cms/proposal';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { loadAhead } from '../../../utils/load-ahead';
import { PagedList } from '../../../utils/paged-list';
import { isWithin } from '../contest/parts/sign-up-state';

/** All activities: those that run or come first, then those that are over. */
@Component({
  selector: 'app-activity-center',
  imports: [
    CalmSrcDirective,
    DateFormatPipe,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header><app-page-bar [title]="'cms.activity-center.title' | translate" /></ion-header>
    <ion-content>
      <app-long-list [list]="activities" shape="media">
        <ng-template [rowOf]="activities" let-activity>
          <button class="media" (click)="open(activity)">
            <img alt="" [calmSrc]="activity.image" />
            <span class="lines">
              <b class="cut-2">{{ activity.title }}</b>
              <span class="small ink-050 num"
                >{{ activity.btime | dateFormat: 'yyyy-MM-dd' }} - {{ activity.etime | dateFormat: 'yyyy-MM-dd' }}</span
              >
              @if (stateOf(activity); as state) {
                <span class="tag" [class]="state.look">{{ state.label | translate }}</span>
              }
            </span>
          </button>
        </ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    .media {
      width: 100%;
      padding: 12px var(--vt-edge);
      text-align: left;
    }
    .tag {
      align-self: flex-start;
    }
  `,
})
export class ActivityCenterPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly activities = new PagedList<Proposal>({
    idOf: ({ id }) => id,
    load: (page) => this.http.post('?route=cms/proposal/get_proposal', { page, pageSize: 20 }),
  });

  constructor() {
    this.activities.start();
    loadAhead(
      () => import('./activity-center-detail.page'),
      () => import('../contest/trade-match.page'),
    );
  }

  /** Nothing for what is yet to come. */
  protected stateOf({ btime, etime, join_btime, join_etime }: Proposal): { label: string; look: string } | undefined {
    const now = Date.now();
    if (now >= Number(etime) * 1000) return { label: 'cms.activity-center.detail.over', look: '' };
    if (isWithin(btime, etime, now)) return { label: 'cms.activity-center.detail.running', look: 'blue' };
    return isWithin(join_btime, join_etime, now)
      ? { label: 'cms.activity-center.detail.open', look: 'green' }
      : undefined;
  }

  protected open({ id }: Proposal): void {
    this.common.gotoDetail(`tabs/cms/activity-center/detail/${id}`, null, { needlogin: false, fullscreen: true });
  }
}
