import type { FlashNewsItem } from '../../../../../contract/news/flash';
import type { CommonService } from '../../../service/common.service';
import { storage } from '../../../utils/storage';

/** The page of a flash reads it where it is put here: there is one address for all. */
export function openFlash(item: FlashNewsItem, common: CommonService): void {
  storage.write('flash-new-detail', JSON.stringify(item));
  common.gotoDetail('community/flash-new-detail', null, { name: '快讯详情' });
}
