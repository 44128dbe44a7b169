import type { CommonService } from '../../service/common.service';

/** Tells the author that his post waits for review; ends with his tap on the button, and with nothing else. */
export async function auditAlert(common: CommonService): Promise<void> {
  const { ReviewNoticePage } = await import('../../modal/review-notice/review-notice.page');
  const options = { component: ReviewNoticePage, cssClass: 'modal-notice', backdropDismiss: false };
  await new Promise<unknown>((resolve) => void common.openModal(options, resolve));
  common.openSuccessToast(common.getLangByPath('community.text.waitsAtHome'));
}
