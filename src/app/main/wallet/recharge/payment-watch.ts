import { DestroyRef, inject, signal } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { tellPurseChanged } from '../../../service/purse-changes';
import { UcenterService } from '../../../service/ucenter.service';

interface Order {
  id: string;
  pay_url: string;
}

/** Milliseconds between two questions. */
const often = 3000;

/**
 * Asks what has become of a payment that is made outside, while somebody looks: at once when he is back, and every few
 * seconds. Once the coins are there the page has done its work.
 */
export class PaymentWatch {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  readonly order = signal<Order | undefined>(undefined);
  private isAsking = false;

  constructor() {
    const ends = new AbortController();
    const ask = () => !document.hidden && this.ask();
    document.addEventListener('visibilitychange', ask, { signal: ends.signal });
    addEventListener('focus', ask, { signal: ends.signal });
    const timer = setInterval(ask, often);
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      clearInterval(timer);
      this.order.set(undefined);
    });
  }

  follow(order: Order): void {
    this.order.set(order);
  }

  private ask(): void {
    const order = this.order();
    if (!order || this.isAsking) return;
    this.isAsking = true;
    this.http.post('?route=members/deposit/get_recharge', { id: order.id }).subscribe({
      next: ({ data }) => {
        this.isAsking = false;
        if (this.order() === order && data && data.status !== '1') this.end(data.status === '2');
      },
      error: () => (this.isAsking = false),
    });
  }

  private end(isPaid: boolean): void {
    this.order.set(undefined);
    if (!isPaid) return this.common.openWarningToast(this.common.getLangByPath('wallet.text.rechargeRefused'));
    this.common.openSuccessToast(this.common.getLangByPath('wallet.text.recharged'));
    this.ucenterService.updateUserinfo();
    tellPurseChanged();
    this.common.gotoBack();
  }
}
