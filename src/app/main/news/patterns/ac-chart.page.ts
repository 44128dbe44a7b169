import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import '../../../components/common/areas';
import type { AutochartistItem } from '../../../../../contract/news/autochartist';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { PatternRowComponent } from '../../../components/news/pattern-row/pattern-row.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { whenLanguageChanges } from '../../../service/language-changes';
import { NewsSocket } from '../../../service/news-socket';
import { loadWhenShown } from '../../../service/shown-columns';
import { storedLanguage } from '../../../utils/language';
import { loadAhead } from '../../../utils/load-ahead';
import { thisDay } from '../../../utils/looked-at';
import { PagedList } from '../../../utils/paged-list';
import { patternAddress } from './pattern-address';

/** Chart patterns that a service has found, as a column of the home tab. */
@Component({
  selector: 'app-ac-chart',
  imports: [DateFormatPipe, IconDirective, IonContent, LongListComponent, PatternRowComponent, RowOfDirective],
  template: `
    <ion-content>
      <div class="day-line">
        <svg icon="calendar" class="i-16"></svg>
        <span>{{ today() | dateFormat }}</span>
        <span class="side">Autochartist</span>
      </div>
      <app-long-list shape="media" [list]="list">
        <ng-template [rowOf]="list" let-item>
          <button type="button" (click)="gotoDetail(item)"><app-pattern-row [data]="item" /></button>
        </ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    app-long-list {
      --from: var(--vt-edge);
    }
    button {
      display: block;
      width: 100%;
      padding: 12px var(--vt-edge);
    }
    button:active {
      opacity: 0.6;
    }
  `,
})
export class AcChartPage {
  private readonly common = inject(CommonService);
  private readonly news = inject(NewsSocket);
  readonly pageIndex = input<number>();

  protected readonly list = new PagedList<AutochartistItem>({
    idOf: ({ trade_uid }) => trade_uid,
    load: (page) => this.news.load('get_autochartist', { page, pageSize: 30, lang: storedLanguage() }),
    refreshDelay: 1500,
  });
  /** Unix seconds. */
  protected readonly today = computed(() => thisDay() / 1000);

  constructor() {
    loadAhead(() => import('./ac-chart-detail.page'));
    loadWhenShown(this.pageIndex, this.list);
    whenLanguageChanges(() => this.list.start());
  }

  protected gotoDetail(item: AutochartistItem): void {
    this.common.gotoDetail(patternAddress(item), null, { name: 'Autochartist' });
  }
}
