import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Analyst } from '../../../../../contract/news/analyst';
import type { TradeSignal } from '../../../../../contract/trade/account';
import type { TradingBank } from '../../../../../contract/trade/company_recommond';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { followPeople } from '../../../components/people/people';
import { UserPages } from '../../../components/people/user-pages';
import { PlayMoneyComponent } from '../../../components/trade-orders/play-money.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { loadAhead } from '../../../utils/load-ahead';
import { PagedList } from '../../../utils/paged-list';
import { BrokerRowComponent } from './broker-row.component';

/** Whom one can follow in trading: star analysts, brokers, and people whose trades can be copied. */
@Component({
  selector: 'app-ranking',
  imports: [
    BrokerRowComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    LongListComponent,
    PageBarComponent,
    PlayMoneyComponent,
    RowOfDirective,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './ranking.page.html',
  styleUrl: './ranking.page.css',
})
export class RankingPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly pages = inject(UserPages);

  protected readonly analysts = new PagedList<Analyst>({
    idOf: ({ uid }) => uid,
    load: (page) => this.http.post('?route=news/analyst/get', { page, pageSize: 20 }),
  });
  protected readonly companies = new PagedList<TradingBank>({
    idOf: ({ id }) => id,
    load: (page) => this.http.post('?route=trade/company_recommond/get', { page, pageSize: 6 }),
  });
  protected readonly signals = new PagedList<TradeSignal>({
    idOf: ({ id }) => id,
    load: (page) => this.http.post('?route=trade/account/signals', { page, pageSize: 10 }),
  });

  constructor() {
    this.load();
    this.signals.start();
    followPeople(this.analysts);
    followPeople(this.signals);
    loadAhead(
      () => import('../home/trade-home.page'),
      () => import('./company-detail.page'),
    );
  }

  protected load(): void {
    this.analysts.start();
    this.companies.start();
  }

  protected gotoAnalyst({ uid, cn_name: nickname, image: mzqheadimg }: Analyst): void {
    this.pages.gotoPerson({ uid, nickname, mzqheadimg });
  }

  protected gotoCompany({ id }: TradingBank): void {
    if (id) this.common.gotoDetail(`tabs/ranking/company/detail/${id}`);
  }

  protected gotoSignal({ uid, id }: TradeSignal): void {
    if (uid) this.common.gotoDetail(`tabs/ucenter/trade-home/${uid}`, { id }, { needlogin: false, fullscreen: true });
  }

  protected isGain(figure: string): boolean {
    return Number(figure) > 0;
  }
}
