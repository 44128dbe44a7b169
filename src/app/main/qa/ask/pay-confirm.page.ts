import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ApiResponse } from '../../../../../contract/define';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { whenBoughtMeanwhile } from '../../../components/paying/bought-meanwhile';
import { PayBarComponent } from '../../../components/paying/pay-bar.component';
import { Paying } from '../../../components/paying/paying';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { dropForm } from '../../../service/kept-form';
import { Leaving } from '../../../service/leaving';
import { whenBackWithChanges } from '../../../service/purse-changes';
import { UcenterService } from '../../../service/ucenter.service';
import { whenUserChanges } from '../../../service/user-changes';
import { payInfo, type QuestionOrder, type SitInOrder } from '../pay-info';
import { Questions } from '../questions';

/** What a question or a sit-in costs, and the password that pays it. */
@Component({
  selector: 'app-pay-confirm',
  imports: [
    GroupedPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PayBarComponent,
    TranslatePipe,
  ],
  templateUrl: './pay-confirm.page.html',
  styles: `
    .order-of {
      margin-top: 16px;
      padding: 24px 16px;
      text-align: center;
      overflow-wrap: anywhere;
    }
    .gold-price {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 8px;
      margin-top: 8px;
      font-size: var(--vt-text-hero);
      line-height: var(--vt-lead-hero);
    }
    /* The balance gives way to the word. */
    .cell .grow {
      min-width: max-content;
    }
    .tick {
      margin: 0;
    }
    app-pay-bar {
      padding-top: 8px;
    }
  `,
})
export class QaPayConfirmPage {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly questions = inject(Questions);
  private readonly ucenter = inject(UcenterService);
  protected readonly paying = new Paying();
  protected readonly payInfo = payInfo.read();
  protected readonly dianquan = signal('');
  /** The server decides, but the way to more coins stands there before it refuses. */
  protected readonly isShort = computed(() => {
    const order = this.payInfo;
    const price = order?.type === 1 ? order.invitedInfo.dianquan : order?.dianquan;
    return !!this.dianquan() && Number(this.dianquan()) < Number(price);
  });

  constructor() {
    if (this.payInfo) this.loadBalance();
    else this.common.gotoDetail('qa/index', null, { name: this.text('qa.title.square'), instead: { below: 0 } });
    whenBackWithChanges(() => this.loadBalance());
    const sitIn = this.payInfo?.type === 0 ? this.payInfo : undefined;
    whenBoughtMeanwhile(
      'sit_in',
      () => sitIn?.question_id,
      () => sitIn && this.endSitIn(sitIn),
    );
    // What somebody else has ordered left with him.
    whenUserChanges(() => (payInfo.read() ? this.loadBalance() : this.leaving.goBack()));
  }

  protected confirm(): void {
    const order = this.payInfo;
    if (order?.type === 0) void this.paySitIn(order);
    else if (order) void this.payQuestion(order);
  }

  private async paySitIn(order: SitInOrder): Promise<void> {
    const { question_id, dianquan } = order;
    const paid = await this.paying.pay({
      what: `sit-in ${question_id}`,
      withPassword: true,
      send: (_, password) => this.http.post('?route=qa/visit/add', { password, question_id, dianquan }),
      done: 'qa.label.operationSuccessful',
    });
    if (paid) this.endSitIn(order);
  }

  private endSitIn(order: SitInOrder): void {
    payInfo.settle(order);
    this.events.setQaPayEvent({ code: '0', msg: 'success', type: 0 });
    this.leaving.goBack();
  }

  private async payQuestion(order: QuestionOrder): Promise<void> {
    const { params, invitedInfo, work, form } = order;
    const question = {
      content: params.content,
      description: params.description,
      type: params.type ? 1 : 0,
      is_anonymous: params.is_anonymous ? 1 : 0,
      is_visit: params.is_visit ? 1 : 0,
      invited_uid: parseInt(params.invited_uid),
      dianquan: invitedInfo.dianquan,
    };
    const paid = await this.paying.pay({
      what: work,
      withPassword: true,
      send: (request_id, password) => this.http.post('?route=qa/question/add', { ...question, password, request_id }),
      done: 'qa.label.operationSuccessful',
    });
    if (!paid?.data) return;
    // In this order: the page that holds the form hears of the payment, and begins it anew.
    dropForm(form);
    payInfo.settle(order);
    this.questions.asked.next();
    // Neither the paid order nor the question that could be released again stays behind.
    const below = this.isAboveAsking() ? 1 : 0;
    this.common.gotoDetail(`qa/question-details-my/${paid.data.id}`, null, { instead: { below } });
  }

  /** After a restart on this page nothing lies below it. */
  private isAboveAsking(): boolean {
    return !!document.querySelector('app-ask');
  }

  private loadBalance(): void {
    this.ucenter.fetchUserdata().then(
      ({ dianquan }) => this.dianquan.set(dianquan),
      ({ errcode, msg = '' }: Partial<ApiResponse>) => {
        // Neither a lost line, of which he has heard, nor an answer for who has left.
        if (errcode && errcode !== '0') this.common.openErrToast(this.text('ucenter.error.getUserInfoFail') + msg);
      },
    );
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
