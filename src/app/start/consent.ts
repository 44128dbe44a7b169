import { inject } from '@angular/core';
import type { DialogAnswer } from '../service/common-dialogs';
import { CommonService } from '../service/common.service';
import { APP_MODE } from '../utils/constants';
import { insist } from '../utils/insist';
import type { PrivacyAgreement } from '../utils/records';
import { storage } from '../utils/storage';

type Agreement = Pick<PrivacyAgreement, 'agree'>;

const askAgainAfter = 5000;
const isAgreed = (answer?: Agreement) => answer?.agree === '0';

/**
 * Waits until the privacy policy is accepted, once in a lifetime. A lost line must not leave a client behind that never
 * asked.
 */
export async function consent(): Promise<void> {
  if (APP_MODE !== 'APP' || isAgreed(storage.read('setting').agree_privacy)) return;
  const common = inject(CommonService);
  await new Promise<void>((agree) => void insist(() => ask(common, agree), askAgainAfter));
}

async function ask(common: CommonService, agree: () => void): Promise<void> {
  const { AgreePrivacyPage } = await import('../modal/agree-privacy/agree-privacy.page');
  await common.openModal(
    {
      component: AgreePrivacyPage,
      componentProps: {},
      canDismiss: (data?: Agreement) => Promise.resolve(isAgreed(data)),
    },
    ({ data }: DialogAnswer<Agreement>) => {
      if (isAgreed(data)) agree();
    },
  );
}
