import type { Type } from '@angular/core';
import type { DialogAnswer } from '../../service/common-dialogs';
import type { CommonService } from '../../service/common.service';

/**
 * The poster of a flash (with its type) or of a date in the calendar ("calendar" for figures, "calendar-event"). Tells
 * what it was closed with: "closeModal" when the reader has gone on to write about it.
 */
export async function sharePoster(
  common: CommonService,
  data: object | undefined,
  dataType: string,
  id?: string,
): Promise<string | undefined> {
  const { ShareNewImgPage } = await import('../../modal/share-new-img/share-new-img.page');
  const options = {
    component: ShareNewImgPage as Type<unknown>,
    componentProps: { data, dataType },
    cssClass: 'modal-100 no-safe-area-top no-backdrop',
    ...(id && { id }),
  };
  return new Promise((closed) => void common.openModal(options, (answer: DialogAnswer<string>) => closed(answer.data)));
}
