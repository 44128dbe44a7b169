import { inject } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { topModalNav } from '../../service/modal-nav';

/** Shows a text of the house above a dialog: as its next step where it has steps, otherwise in a dialog of its own. */
export function rulesAboveDialog(): (code: string) => Promise<void> {
  const common = inject(CommonService);
  return async (code) => {
    const [{ DetailByCodeNavPage }, { BaseModalPage }] = await Promise.all([
      import('../../modal/detail-by-code-nav/detail-by-code-nav.page'),
      import('../../modal/base-modal/base-modal.page'),
    ]);
    const steps = topModalNav();
    const componentProps = { rootPage: DetailByCodeNavPage, rootParams: { code } };
    if (steps) await steps.push(DetailByCodeNavPage, { code });
    else await common.openModal({ component: BaseModalPage, componentProps });
  };
}
