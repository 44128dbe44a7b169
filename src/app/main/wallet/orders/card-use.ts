import { DestroyRef, inject, signal } from '@angular/core';
import type { MyOrder } from '../../../../../contract/members/my_order';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { Circles } from '../../../service/groups/circles';
import { HttpService } from '../../../service/http.service';
import { tellPurseChanged } from '../../../service/purse-changes';
import { Sending } from '../../../service/sending';
import type { Group } from '../../../../../contract/community/group';

/** Using up a card that stands among the orders: here, or on the page that it is for. */
export class CardUse {
  private readonly common = inject(CommonService);
  private readonly circles = inject(Circles);
  private readonly http = inject(HttpService);
  private readonly page = inject(DestroyRef);
  readonly sending = new Sending();
  /** Asked about, and not used yet. */
  readonly card = signal<MyOrder | undefined>(undefined);

  constructor(private readonly used: () => void) {}

  open(order: MyOrder): void {
    const { id: cardId, code = '' } = order;
    if (code === 'BQK') {
      this.common.gotoDetail('/task', { cardId }, { needlogin: true, fullscreen: true });
    } else if (code === 'GMK' || code === 'TXK') {
      const name = this.common.getLangByPath('ucenter.my-order.personInfo');
      this.common.gotoDetail('tabs/ucenter/edit-userinfo', { cardId, code }, { needlogin: true, name });
    } else {
      this.card.set(order);
    }
  }

  async next(): Promise<void> {
    const card = this.card();
    if (!card) return;
    if (!card.expansion_num) return this.spend(card);
    const { ChooseGroupByCardPage } = await import('../../../modal/choose-group-by-card/choose-group-by-card.page');
    await this.common.openModal(
      { component: ChooseGroupByCardPage, cssClass: 'modal-35 no-safe-area-top' },
      ({ data }: DialogAnswer<Group>) => data && this.spend(card, data.id),
    );
  }

  private spend({ id }: MyOrder, group_id?: string): void {
    const body = { user_goods_id: id, ...(group_id && { group_id }) };
    const request = this.http.post('?route=achievement/user_goods/do_use_goods', body);
    this.sending.run(request, () => {
      this.common.openSuccessToast(this.common.getLangByPath('ucenter.my-order.operationSuccessful'));
      this.card.set(undefined);
      if (group_id) this.circles.renew(group_id);
      tellPurseChanged({ isOutside: this.page.destroyed });
      this.used();
    });
  }
}
