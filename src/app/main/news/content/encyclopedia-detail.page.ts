import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { SingleRecord } from '../../../utils/single-record';

/** What a word of the markets means. */
@Component({
  selector: 'app-encyclopedia-detail',
  imports: [
    DateFormatPipe,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    ReadingComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined">
      <app-page-bar hasOwnBack [title]="'education.title.details' | translate" (goBack)="leave()" />
    </ion-header>
    <ion-content class="card">
      @if (article.record(); as entry) {
        <article class="read-m">
          <h1>{{ entry.title }}</h1>
          <p class="small ink-050 num">{{ entry.page_time | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}</p>
          <app-reading [content]="entry.content" />
        </article>
      } @else if (id) {
        <app-list-state shape="news" [rows]="3" [list]="article" />
      }
    </ion-content>
  `,
  styles: `
    article {
      padding: 16px var(--vt-edge) 32px;
    }
    h1 {
      font-size: var(--vt-text-head);
      line-height: var(--vt-lead-head);
    }
    p {
      margin: 4px 0 12px;
    }
  `,
})
export class EncyclopediaDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');
  protected readonly article = new SingleRecord(() =>
    this.http.post('?route=cms/investment_encyclopedia/info', { id: this.id }),
  );

  constructor() {
    if (this.id) this.article.load();
  }

  protected leave(): void {
    this.common.gotoBack(undefined, { otherwise: '/tabs/education/encyclopedia' });
  }
}
