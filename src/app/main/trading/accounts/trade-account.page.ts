import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeAccount } from '../../../../../contract/trade/account';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { PlayMoneyComponent } from '../../../components/trade-orders/play-money.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { Sending } from '../../../service/sending';
import { UcenterService } from '../../../service/ucenter.service';
import { loadAhead } from '../../../utils/load-ahead';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';

const path = 'tabs/ucenter/trade/trade-account';

/** The reader's accounts at brokers. No password is ever shown. */
@Component({
  selector: 'app-trade-account',
  imports: [
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PlayMoneyComponent,
    TranslatePipe,
  ],
  templateUrl: './trade-account.page.html',
  styleUrl: './trade-account.page.css',
})
export class TradeAccountPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  private readonly deleting = new Sending();
  protected readonly token = stored('token');

  protected readonly list = new PagedList<TradeAccount>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=trade/account/search_my_accounts', { page, pageSize: 100 }).pipe(only(({ list }) => list)),
  });

  constructor() {
    ownList(this.list);
    loadAhead(
      () => import('./trade-account-bind.page'),
      () => import('./trade-account-detail.page'),
    );
  }

  /** What was linked or changed on a page above stands in the list. */
  ionViewWillEnter(): void {
    this.list.lookAgain();
  }

  protected bind(): void {
    const name = this.common.getLangByPath('ucenter.title.bindTradeAccount');
    this.common.gotoDetail(`${path}/bind`, null, { needlogin: true, name });
  }

  protected updatePassword({ id }: TradeAccount): void {
    const name = this.common.getLangByPath('ucenter.title.accountPassword');
    this.common.gotoDetail(`${path}/detail/${id}`, null, { needlogin: true, name });
  }

  protected deleteAccount({ id, account }: TradeAccount): void {
    const words = this.common.getLangByPath('ucenter.tips.deleteTradeAccount').replace('{{account}}', account);
    this.common.openDeleteConfirm('', words, () => void this.unbind(id));
  }

  private async unbind(id: string): Promise<void> {
    const answer = await this.deleting.ask(this.http.post('?route=trade/account/unbind', { id }));
    // Refused, it may be gone already.
    if (answer?.errcode === '01') this.list.start();
    if (answer?.errcode !== '0') return;
    this.list.remove((row) => row.id === id);
    this.ucenterService.updateUserinfo();
    this.common.openSuccessToast(this.common.getLangByPath('common.tips.success'));
  }
}
