import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { BalanceComponent } from '../../components/community/tips/balance.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { UcenterService } from '../../service/ucenter.service';

/** The price of a paid post, and the way to buy it. First page of a dialog, which closes with `{ data: 'success' }`. */
@Component({
  selector: 'app-pay-value-detail',
  imports: [BalanceComponent, IconDirective, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'community.title.readAll' | translate" />
    <div class="body">
      <div class="sheet-price num"><svg icon="coin"></svg>{{ payValue() }}</div>
      <p>{{ 'community.text.payOnce' | translate }}</p>
      <app-balance />
      <button type="button" class="btn wide" [disabled]="isPaying()" (click)="doPayment()">
        @if (isPaying()) {
          <i class="spin"></i>
        }
        {{ 'community.text.pay' | translate }}
      </button>
    </div>
  `,
  styleUrl: './pay-value-detail.page.css',
})
export class PayValueDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);

  readonly payValue = input('');
  readonly article_id = input('');
  protected readonly isPaying = signal(false);
  private isClosed = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isClosed = true));
  }

  protected doPayment(): void {
    if (this.isPaying()) return;
    if (Number(this.payValue()) > Number(this.http.getUserinfo()?.dianquan)) {
      this.common.openErrToast(this.common.getLangByPath('modal.tips.balanceLow'));
      return;
    }
    this.common.openAlertPassword('', (password) => this.buy(password));
  }

  /** A post is charged once, also when the answer got lost and the reader pays again. */
  private buy(password: string): void {
    if (this.isPaying()) return;
    this.isPaying.set(true);
    const purchase = { aid: this.article_id(), payvalue: this.payValue(), password };
    this.http.post('?route=community/article/buy', purchase).subscribe({
      next: ({ errcode }) => {
        this.isPaying.set(false);
        if (errcode === '0') this.finish();
      },
      error: () => this.isPaying.set(false),
    });
  }

  private finish(): void {
    this.common.openSuccessToast(this.common.getLangByPath('community.text.paid'));
    this.ucenterService.updateUserinfo();
    if (!this.isClosed) void this.common.closeModal({ data: 'success' });
  }
}
