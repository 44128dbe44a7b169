import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserInfo } from '../../../../contract/members/userinfo';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { whenBoughtMeanwhile } from '../../components/paying/bought-meanwhile';
import { PayBarComponent } from '../../components/paying/pay-bar.component';
import { Paying } from '../../components/paying/paying';
import { topUpOffer } from '../../components/paying/top-up';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { maybeDone } from '../../service/request-id';
import { UcenterService } from '../../service/ucenter.service';
import { stored } from '../../utils/stored';

/** What a course costs and what one has. Closes with the server's answer once it is paid. */
@Component({
  selector: 'app-pay-to-buy-course',
  imports: [GroupedPipe, PageBarComponent, PayBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'community.text.payToBuy1' | translate" />
    <dl class="form ledger">
      <div>
        <dt>{{ 'community.text.payToBuy2' | translate }}{{ 'common.label.colon' | translate }}</dt>
        <dd>
          <b class="cost">{{ amount() || '0' | grouped }}</b>&nbsp;{{ 'community.text.goldCoins' | translate }}
        </dd>
      </div>
      <div>
        <dt>{{ 'community.text.payToBuy3' | translate }}{{ 'common.label.colon' | translate }}</dt>
        <dd>{{ userinfo()?.dianquan || '0' | grouped }}&nbsp;{{ 'community.text.goldCoins' | translate }}</dd>
      </div>
    </dl>
    <app-pay-bar isBare [paying]="paying" [isDisabled]="!id() || !amount()" (pay)="doPayment()">
      {{ 'community.text.payToBuy4' | translate }}
    </app-pay-bar>
  `,
  styles: `
    .form {
      gap: 0;
    }
    .cost {
      color: var(--vt-coin);
    }
  `,
  styleUrl: '../sheet-form.css',
})
export class PayToBuyCoursePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);

  /** Of the course, and its price. */
  readonly id = input('');
  readonly amount = input('');
  protected readonly userinfo = stored('userinfo');
  protected readonly paying = new Paying();
  private readonly offerTopUp = topUpOffer();

  constructor() {
    this.ucenterService.updateUserinfo();
    whenBoughtMeanwhile('course', this.id, () => this.paying.close({ errcode: '0' }));
  }

  protected async doPayment(): Promise<void> {
    const [course_id, what] = [this.id(), `course ${this.id()}`];
    // What may be paid already has left the balance.
    if (!maybeDone(what) && !(await this.hasEnough())) return this.offerInstead();
    const answer = await this.paying.pay({
      what,
      withPassword: true,
      send: (_, password) =>
        this.http.post('?route=edu/buy_course/add', { course_id, password, dianquan: this.amount() }),
      done: 'education.text.liveDetailWarnText7',
    });
    if (answer) this.paying.close(answer);
  }

  /** Coins may have come since the balance was stored. Where nobody knows, the server decides. */
  private async hasEnough(): Promise<boolean> {
    const isEnough = (user?: UserInfo | null) => parseFloat(user?.dianquan || '0') >= Number(this.amount());
    if (isEnough(this.userinfo())) return true;
    const user = await this.ucenterService.fetchUserdata().catch(() => undefined);
    return !user || isEnough(user);
  }

  private async offerInstead(): Promise<void> {
    await this.common.closeModal();
    await this.offerTopUp();
  }
}
