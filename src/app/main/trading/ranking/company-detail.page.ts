import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { SingleRecord } from '../../../utils/single-record';

/** A broker, what it says of itself, and the way to link an account there. */
@Component({
  selector: 'app-company-detail',
  imports: [GroupedPipe, IonContent, IonFooter, IonHeader, ListStateComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'ranking.text.tradingBank' | translate" /></ion-header>
    <ion-content>
      @if (company.record(); as broker) {
        <section class="sect head">
          <img alt="" [src]="broker.cover" />
          <h2>{{ broker.name }}</h2>
          <p class="small ink-050">{{ 'ranking.text.supervise' | translate }}: {{ broker.regulator }}</p>
          <div class="sums">
            <div>
              <b>{{ broker.recharge_limit || 0 | grouped }}</b>
              <span>{{ 'ranking.text.minimumDeposit' | translate }} (USD)</span>
            </div>
            @if (broker.accounts !== undefined) {
              <div>
                <b>{{ broker.accounts | grouped }}</b>
                <span>{{ 'ranking.text.accountsHere' | translate }}</span>
              </div>
            }
          </div>
        </section>
        <section class="sect">
          <h2>{{ 'ranking.text.aboutBroker' | translate }}</h2>
          <p class="about">{{ broker.description }}</p>
        </section>
      } @else {
        <app-list-state shape="media" [rows]="1" [list]="company" [msg]="'ranking.tips.noBroker' | translate" />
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
    .head {
      display: grid;
      justify-items: center;
      padding-block: 24px 20px;
      text-align: center;
    }
    img {
      width: 64px;
      height: 64px;
      border-radius: var(--vt-radius-card);
    }
    .sums {
      --n: 2;
      justify-self: stretch;
      margin-top: 20px;
    }
    .about {
      padding-bottom: 16px;
      overflow-wrap: anywhere;
      white-space: pre-line;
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
