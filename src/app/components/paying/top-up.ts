import { inject } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { UcenterService } from '../../service/ucenter.service';

/**
 * For after a refusal: whoever has fewer gold coins than he wanted to spend is offered the way to more. Made in a field.
 *   private readonly offerTopUp = topUpOffer();
 */
export function topUpOffer(): (coins: number) => Promise<void> {
  const [common, ucenterService] = [inject(CommonService), inject(UcenterService)];
  return async (coins) => {
    const user = await ucenterService.fetchUserdata().catch(() => undefined);
    if (!user || parseFloat(user.dianquan) >= coins) return;
    const { BalanceInsufficientPage: component } =
      await import('../../modal/balance-insufficient/balance-insufficient.page');
    await common.openModal({ component, cssClass: 'modal-20 no-safe-area-top safearea bottom' });
  };
}
