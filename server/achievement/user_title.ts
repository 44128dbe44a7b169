import type { userTitle } from '../../contract/achievement/user_title.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { showTitle } from '../base/titles.ts';

export const userTitleHandlers: HandlersOf<typeof userTitle> = {
  'achievement/user_title/select_to_one_show': ({ title_id }, call) => {
    if (!showTitle(call.db, call.user(), title_id))
      throw new Refusal(['你还没有获得这个称号', '你還沒有獲得這個稱號', "You haven't earned this title yet"]);
    return null;
  },
};
