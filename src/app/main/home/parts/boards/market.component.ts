/*
 * Offers a button for each kind of market picture and shows the result. A tap loads the dialog's
 * page, opens it and waits for an answer with the address of the finished picture; that address
 * then goes to a preview dialog. Orders take one step more, since their dialog needs the user's
 * trading accounts first.
 */
import { Component, inject, type Type } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { CommonService } from '../../../../service/common.service';
import { HttpService } from '../../../../service/http.service';

/**
 * Each name must be unique, because the template tracks the buttons by it.
 */
const pickers: { name: string; load: () => Promise<unknown> }[] = [
  {
    name: '快讯',
    // Kept as a function so that the page is imported at the tap and not together with the board.
    load: () => import('../../../../modal/news-snapshoot/news-snapshoot.page').then((file) => file.NewsSnapshootPage),
  },
  {
    name: '日历',
    load: () =>
      import('../../../../modal/calendar-snapshoot/calendar-snapshoot.page').then((file) => file.CalendarSnapshootPage),
  },
  {
    name: '央行',
    load: () =>
      import('../../../../modal/central-bank-snapshoot/central-bank-snapshoot.page').then(
        (file) => file.CentralBankSnapshootPage,
      ),
  },
  {
    name: '形态',
    load: () =>
      import('../../../../modal/ac-chart-snapshoot/ac-chart-snapshoot.page').then((file) => file.AcChartSnapshootPage),
  },
];

/** Pictures of the market for articles: each dialog makes one. */
@Component({
  selector: 'app-market-board',
  template: `
    <h1>行情图片</h1>
    <div class="col">
      <div class="part">
        <h2>选一条，变成图片</h2>
        <div class="in set">
          @for (picker of pickers; track picker.name) {
            <button class="chip" (click)="open(picker.load)">{{ picker.name }}</button>
          }
          <button class="chip" (click)="openOrders()">订单</button>
        </div>
      </div>
    </div>
  `,
})
export class MarketBoardComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly pickers = pickers;

  protected async open(load: () => Promise<unknown>, componentProps = {}): Promise<void> {
    // The page has to be loaded before the options are complete. The loaders promise `unknown`, so
    // the cast tells `openModal` that it gets a component class.
    const options = {
      component: (await load()) as Type<unknown>,
      componentProps,
      cssClass: 'modal-80 no-safe-area-top',
    };
    // An answer with data leads on to the preview; closing the dialog without data ends here.
    // `void` marks the promise of the preview as deliberately not awaited.
    await this.common.openModal<{ url: string }>(options, ({ data }) => data && void this.show(data.url));
  }

  protected async openOrders(): Promise<void> {
    const accounts = this.http.post('?route=trade/account/search_my_accounts', { page: 1, pageSize: '25' });
    // An answer without data or without a list counts as no accounts.
    const accountList = (await firstValueFrom(accounts)).data?.list ?? [];
    const load = () =>
      import('../../../../modal/order-snapshoot/order-snapshoot.page').then((file) => file.OrderSnapshootPage);
    // Without a first account no dialog opens. Otherwise the dialog gets the whole list and a copy
    // of the first account, where `type: 0` comes last and so replaces a `type` that the account
    // may carry.
    if (accountList[0]) await this.open(load, { accountList, data: { ...accountList[0], type: 0 } });
  }

  private async show(url: string): Promise<void> {
    // The long name is renamed to `component`, the key that the options need.
    const { PreivewSingleImagePage: component } =
      await import('../../../../modal/preivew-single-image/preivew-single-image.page');
    await this.common.openModal({ component, componentProps: { url } });
  }
}
