import { computed, inject, Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { tellPurseChanged } from '../../../service/purse-changes';
import { UcenterService } from '../../../service/ucenter.service';
import { quietly } from '../../../utils/quietly';

interface Order {
  id: string;
  pay_url: string;
}

/** Milliseconds: between two questions, and until a payment page counts as left. */
const often = 3000;
const openFor = 1_800_000;

/**
 * Asks what has become of payments that are made outside, while somebody looks: at once when he is back, and every few
 * seconds. He may have opened several, and have left the page where he began.
 */
@Injectable({ providedIn: 'root' })
export class PaymentWatch {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);

  private readonly open = signal<readonly (Order & { uid: string; until: number })[]>([]);
  readonly order = computed(() => this.open().at(-1));
  /** The coins of one of them are there. */
  readonly paid = new Subject<void>();
  private readonly asked = new Set<string>();

  constructor() {
    const ask = () => !document.hidden && quietly(() => this.ask());
    document.addEventListener('visibilitychange', ask);
    addEventListener('focus', ask);
    setInterval(ask, often);
  }

  follow(order: Order): void {
    const uid = this.uid();
    this.open.update((orders) => [...orders, { ...order, uid, until: Date.now() + openFor }]);
  }

  private ask(): void {
    if (!this.http.getToken()) return;
    const isMeant = ({ uid, until }: { uid: string; until: number }) => uid === this.uid() && Date.now() < until;
    if (!this.open().every(isMeant)) this.open.update((orders) => orders.filter(isMeant));
    for (const { id } of this.open()) {
      if (this.asked.has(id)) continue;
      this.asked.add(id);
      this.http.post('?route=members/deposit/get_recharge', { id }).subscribe({
        next: ({ data }) => {
          this.asked.delete(id);
          if (data && data.status !== '1') this.end(id, data.status === '2');
        },
        error: () => this.asked.delete(id),
      });
    }
  }

  private end(id: string, isPaid: boolean): void {
    this.open.update((orders) => orders.filter((order) => order.id !== id));
    if (!isPaid) return this.common.openWarningToast(this.common.getLangByPath('wallet.text.rechargeRefused'));
    this.common.openSuccessToast(this.common.getLangByPath('wallet.text.recharged'));
    this.ucenterService.updateUserinfo();
    tellPurseChanged({ isOutside: true });
    this.paid.next();
  }

  private uid(): string {
    return this.http.getUserinfo()?.uid ?? '';
  }
}
