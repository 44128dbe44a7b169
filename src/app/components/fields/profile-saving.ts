import { DestroyRef, inject } from '@angular/core';
import type { BodyOf } from '../../../../contract';
import { CommonService } from '../../service/common.service';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { tellPurseChanged } from '../../service/purse-changes';
import { Sending } from '../../service/sending';
import { UcenterService } from '../../service/ucenter.service';
import { missingCard } from '../../utils/error-codes';

/**
 * How a dialog changes one's own profile: it closes with the new value once the server has it. What was refused or got
 * lost leaves it open as it is.
 *   protected readonly saving = new ProfileSaving();
 *   await this.saving.save({ mood }, mood);
 */
export class ProfileSaving {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  private isOpen = true;
  private readonly sending = new Sending();

  readonly isWaiting = this.sending.isOn.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isOpen = false));
  }

  /** True when it is saved. */
  async save<Value>(
    change: BodyOf<'members/userinfo/edit_personal_data'>,
    value: Value,
    said = 'modal.editUserinfo.tips.modifiedSuccessfully',
  ): Promise<boolean> {
    if (this.isWaiting()) return false;
    const answer = await this.sending.ask(this.http.post('?route=members/userinfo/edit_personal_data', change));
    if (answer?.errcode === missingCard) this.offerShop(answer.msg, answer.data);
    if (answer?.errcode !== '0') return false;
    // A change may have used up a card. The list of cards shows that the one it came from is gone.
    tellPurseChanged({ isOutside: !this.isOpen });
    if (change.user_goods_id) {
      this.eventService.setTakeEvent({ code: '0', page: 'edit-userinfo', type: 'edit-username' });
    }
    this.common.openSuccessToast(this.common.getLangByPath(said));
    if (this.isOpen) await this.common.closeModal(value);
    // Closed before the answer came: nobody has heard of the new value.
    else this.ucenterService.getUserdata().catch(() => undefined);
    return true;
  }

  private offerShop(what: string, card: string | null): void {
    const shop = async () => {
      if (this.isOpen) await this.common.closeModal();
      this.common.gotoDetail(card ? `shop/product-details/${card}` : 'shop/index', null, {
        needlogin: true,
        fullscreen: true,
      });
    };
    const confirm = this.common.getLangByPath('groupSetting.label.immediately');
    this.common.openConfirmNoHeader(what, () => void shop(), undefined, undefined, confirm);
  }
}
