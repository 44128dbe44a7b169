import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import '../../../components/common/areas';
import { TranslatePipe } from '@ngx-translate/core';
import type { CalendarDataItem } from '../../../../../contract/news/calendar';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { StarsComponent } from '../../../components/common/stars/stars.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { whenFigureComes } from '../../../components/news/figures';
import { UsaFiguresComponent } from '../../../components/news/usa-figures.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenLanguageChanges } from '../../../service/language-changes';
import { loadWhenShown } from '../../../service/shown-columns';
import { loadAhead } from '../../../utils/load-ahead';
import { PagedList } from '../../../utils/paged-list';

/** The latest release of each US indicator, as a column of the home tab and as a page of its own. */
@Component({
  selector: 'app-us-data',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    StarsComponent,
    TranslatePipe,
    UsaFiguresComponent,
  ],
  template: `
    @if (!pageIndex()) {
      <ion-header><app-page-bar [title]="'home.text.US-data' | translate" /></ion-header>
    }
    <ion-content>
      <app-pull (pulled)="list.refresh($event)" />
      @for (release of list.items(); track release.ID) {
        <section class="group">
          <button type="button" class="cell" (click)="gotoDetail(release)">
            <b class="grow">{{ release.IDX_DESC_CN }}</b>
            <app-stars [value]="release.IDX_RELEVANCE" [of]="3" />
            <svg icon="next" class="i-16 go"></svg>
          </button>
          <app-usa-figures [data]="release" />
        </section>
      } @empty {
        <app-list-state [list]="list" />
      }
    </ion-content>
  `,
  styles: `
    .group {
      padding-bottom: 12px;
    }
    .group:first-of-type {
      margin-top: 12px;
    }
    app-usa-figures {
      margin: 0 12px;
    }
  `,
})
export class USDataPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly pageIndex = input<number>();

  protected readonly list = new PagedList<CalendarDataItem>({
    idOf: ({ ID }) => ID,
    load: (page) => this.http.post('?route=news/economic_calendar/get_usa_data', { page, pageSize: 100, index_id: '' }),
    refreshDelay: 1000,
  });

  constructor() {
    loadWhenShown(this.pageIndex, this.list);
    whenLanguageChanges(() => this.list.start());
    loadAhead(() => import('./us-data-detail.page'));
    whenFigureComes(() => this.list.state() === 'shown' && this.list.start());
  }

  protected gotoDetail({ IDX_ID, ID }: CalendarDataItem): void {
    this.common.gotoDetail('us-data/detail', { IDX_ID, ID });
  }
}
