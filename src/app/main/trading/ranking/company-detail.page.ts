import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { SingleRecord } from '../../../utils/single-record';
import { BrokerRowComponent } from './broker-row.component';

/** A broker, what it says of itself, and the way to link an account there. */
@Component({
  selector: 'app-company-detail',
  imports: [BrokerRowComponent, IonContent, IonFooter, IonHeader, ListStateComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="company.record()?.name ?? ''" /></ion-header>
    <ion-content>
      @if (company.record(); as broker) {
        <section class="group">
          <div class="cell two"><app-broker [company]="broker" [leadsOn]="false" /></div>
          <h2>{{ 'ranking.text.aboutBroker' | translate }}</h2>
          <p>{{ broker.description }}</p>
        </section>
      } @else {
        <app-list-state
          shape="media"
          [rows]="1"
          [state]="company.state() === 'shown' ? 'empty' : company.state()"
          [msg]="'ranking.tips.noBroker' | translate"
          (retry)="company.load()"
        />
      }
    </ion-content>
    @if (company.record()) {
      <ion-footer class="foot">
        <div class="send">
          <button class="btn wide" (click)="bind()">{{ 'ucenter.label.bindAccount' | translate }}</button>
        </div>
      </ion-footer>
    }
  `,
  styles: `
    .group {
      margin-top: 16px;
      padding-bottom: 16px;
    }
    h2 {
      padding: 12px 12px 4px;
      font-size: var(--vt-text-body);
    }
    p {
      padding: 0 12px;
      overflow-wrap: anywhere;
    }
  `,
})
export class CompanyDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');
  protected readonly company = new SingleRecord(() =>
    this.http.post('?route=trade/company_recommond/info', { id: this.id }),
  );

  constructor() {
    this.company.load();
  }

  protected bind(): void {
    const name = this.common.getLangByPath('ucenter.title.bindTradeAccount');
    this.common.gotoDetail('tabs/ucenter/trade/trade-account/bind', null, { needlogin: true, name });
  }
}
