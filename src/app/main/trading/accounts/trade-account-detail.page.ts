import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { RiskConsentComponent } from '../../../components/content/risk-consent.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Sending } from '../../../service/sending';
import { whenUserChanges } from '../../../service/user-changes';
import { SingleRecord } from '../../../utils/single-record';
import { ConnectionLineComponent } from './connection-line.component';
import { ConnectionTest } from './connection-test';
import { PasswordLineComponent } from './password-line.component';

/** One of the reader's accounts, and a new password for it. */
@Component({
  selector: 'app-trade-account-detail',
  imports: [
    ConnectionLineComponent,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PasswordLineComponent,
    RiskConsentComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header><app-page-bar [title]="'ucenter.title.accountPassword' | translate" /></ion-header>
    <ion-content>
      @if (details.record(); as account) {
        <div class="fields">
          <dl class="group ledger">
            <div>
              <dt>{{ 'ucenter.label.broker' | translate }}</dt>
              <dd>{{ account.trade_company_name }} {{ account.trade_company_code }}</dd>
            </div>
            <div>
              <dt>{{ 'ucenter.label.account' | translate }}</dt>
              <dd>{{ account.account }}</dd>
            </div>
          </dl>
          <app-password-line [placeholder]="'ucenter.label.newTradePassword' | translate" [(value)]="password" />
          <app-connection-line hint="ucenter.label.tryOnceSaved" [test]="test" (tried)="doConnectTest()" />
          <p class="tail-note">{{ 'ucenter.label.changesAtBroker' | translate }}</p>
        </div>
      } @else {
        <app-list-state [list]="details" />
      }
    </ion-content>
    @if (details.record()) {
      <ion-footer class="foot">
        <app-risk-consent [(isAgreed)]="isAggreRule" />
        <div class="send">
          <button class="btn wide" [disabled]="!canSave()" (click)="doUpdateAccount()">
            @if (sending.isOn()) {
              <i class="spin"></i>
            }
            {{ 'common.button.save' | translate }}
          </button>
        </div>
      </ion-footer>
    }
  `,
  styles: '.ledger { padding: 4px 12px; }',
  styleUrl: './account-form.css',
})
export class TradeAccountDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');

  protected readonly details = new SingleRecord(() => this.http.post('?route=trade/account/info', { id: this.id }));
  protected readonly password = signal('');
  protected readonly isAggreRule = signal(false);
  protected readonly test = new ConnectionTest();
  protected readonly sending = new Sending();
  protected readonly canSave = computed(() => !!this.password() && this.isAggreRule() && !this.sending.isOn());

  constructor() {
    this.details.load();
    whenUserChanges(() => this.details.load());
  }

  protected doConnectTest(): void {
    const account = this.details.record();
    if (account) void this.test.run(account.trade_company_code, account.account, this.password());
  }

  protected doUpdateAccount(): void {
    const body = { id: this.id, password: this.password() };
    this.sending.run(this.http.post('?route=trade/account/update_password', body), () =>
      this.common.openSuccessToast(this.common.getLangByPath('invitation.label.operationSuccessful')),
    );
  }
}
