import { inject } from '@angular/core';
import { CommonService } from '../../service/common.service';

/**
 * Tells whoever has too few gold coins, and offers the way to more. Made in a field. Where the server has refused, the
 * route stands among those of the interceptor whose callers tell it.
 *   if (this.paying.lacksCoins) await this.offerTopUp();
 */
export function topUpOffer(): () => Promise<void> {
  const common = inject(CommonService);
  return async () => {
    const { BalanceInsufficientPage: component } =
      await import('../../modal/balance-insufficient/balance-insufficient.page');
    await common.openModal({ component, cssClass: 'modal-20 no-safe-area-top safearea bottom' });
  };
}
