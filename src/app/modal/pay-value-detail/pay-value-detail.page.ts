import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { whenBoughtMeanwhile } from '../../components/paying/bought-meanwhile';
import { PayBarComponent } from '../../components/paying/pay-bar.component';
import { Paying } from '../../components/paying/paying';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { HttpService } from '../../service/http.service';

/** The price of a paid post, and the way to buy it. First page of a dialog, which closes with `{ data: 'success' }`. */
@Component({
  selector: 'app-pay-value-detail',
  imports: [GroupedPipe, IconDirective, PageBarComponent, PayBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'community.title.readAll' | translate" />
    <div class="body">
      <div class="sheet-price num"><svg icon="coin"></svg>{{ payValue() | grouped }}</div>
      <p>{{ 'community.text.payOnce' | translate }}</p>
    </div>
    <app-pay-bar [paying]="paying" (pay)="doPayment()">{{ 'community.text.pay' | translate }}</app-pay-bar>
  `,
  styleUrl: './pay-value-detail.page.css',
})
export class PayValueDetailPage {
  private readonly http = inject(HttpService);

  readonly payValue = input('');
  readonly article_id = input('');
  protected readonly paying = new Paying();

  constructor() {
    whenBoughtMeanwhile('paid_post', this.article_id, () => this.paying.close({ data: 'success' }));
  }

  protected async doPayment(): Promise<void> {
    const [aid, payvalue] = [this.article_id(), this.payValue()];
    const answer = await this.paying.pay({
      what: `post ${aid}`,
      coins: Number(payvalue),
      withPassword: true,
      send: (_id, password) => this.http.post('?route=community/article/buy', { aid, payvalue, password }),
      done: 'community.text.paid',
    });
    if (answer) this.paying.close({ data: 'success' });
  }
}
