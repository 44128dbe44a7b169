import type { userShareAction } from '../../contract/common/user_share_action.ts';
import type { HandlersOf } from '../base/call.ts';
import { count, kindOf } from '../base/kinds.ts';
import { did } from '../base/rewards/deeds.ts';

export const userShareActionHandlers: HandlersOf<typeof userShareAction> = {
  'common/user_share_action/user_share_log': ({ moulde, target_id, type, group_id, content_type }, call) => {
    const kind = kindOf(call, moulde);
    kind?.see(call, target_id);
    count(call, kind, 'share', target_id);
    call.db.insert('shares', {
      uid: call.viewer ?? null,
      module: moulde,
      target_id,
      share_type: type,
      group_id,
      content_type,
      shared_at: call.now,
    });
    did(call, 'share', `${moulde} ${target_id}`);
    return null;
  },
};
