import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { HttpService } from '../../../service/http.service';
import { SingleRecord } from '../../../utils/single-record';

/** A trading strategy: its chart and what it advises. */
@Component({
  selector: 'app-recommend-trading-detail',
  imports: [IonContent, IonHeader, ListStateComponent, PageBarComponent, ReadingComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'news.title.strategy' | translate" /></ion-header>
    <ion-content class="card">
      @if (strategy.record(); as shown) {
        <article class="read-m">
          @if (shown.image) {
            <div class="pic one"><img alt="" [src]="shown.image" /></div>
          }
          <app-reading [content]="shown.paragraph" />
          <p class="small ink-050">{{ 'news.text.guaranteesAndCommitments' | translate }}</p>
        </article>
      } @else {
        <app-list-state shape="news" [rows]="3" [list]="strategy" />
      }
    </ion-content>
  `,
  styles: `
    article {
      padding: 16px var(--vt-edge) 32px;
    }
    .pic {
      margin: 0 0 16px;
      aspect-ratio: 3 / 2;
    }
    p {
      margin-top: 24px;
    }
  `,
})
export class RecommendTradingDetailPage {
  private readonly http = inject(HttpService);
  private readonly id = String(inject(ActivatedRoute).snapshot.queryParams['id'] ?? '');
  protected readonly strategy = new SingleRecord(() =>
    this.http.post('?route=news/tradingcentral/details', { id: this.id }),
  );

  constructor() {
    this.strategy.load();
  }
}
