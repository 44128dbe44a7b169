import type { groupManage } from '../../contract/community/group_manage.ts';
import type { HandlersOf } from '../base/call.ts';
import { applicationHandlers } from './groups/manage/applications.ts';
import { contentHandlers } from './groups/manage/content.ts';
import { creationHandlers } from './groups/manage/creation.ts';
import { incomeHandlers } from './groups/manage/income.ts';
import { informationHandlers } from './groups/manage/information.ts';

/** What the owner and the administrators of a circle do with it. */
export const groupManageHandlers: HandlersOf<typeof groupManage> = {
  ...creationHandlers,
  ...informationHandlers,
  ...applicationHandlers,
  ...contentHandlers,
  ...incomeHandlers,
};
