/*
 * Logs shares, raises the target's share counter and reports the deed, up to a limit for each
 * sender and hour. Beyond it the request gets the same null as before, so the client notices no
 * difference.
 */
import type { userShareAction } from '../../contract/common/user_share_action.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { hour } from '../base/durations.ts';
import { count, kindOf } from '../base/kinds.ts';
import { perWorld } from '../base/per-world.ts';
import { Recent } from '../base/recent.ts';
import { did } from '../base/rewards/deeds.ts';
import { senderOf } from '../base/uploads.ts';

/** Of a user, or of all guests behind one address. Further ones aren't counted: a program could fill the disk. */
const mostInAnHour = 1000;
const shared = perWorld(() => new Recent<number>(10_000));

function isOneTooMany(call: Call): boolean {
  // Hours are fixed blocks, not the last sixty minutes. The number of the block is part of the
  // name, so a new hour starts at 0 without any clearing.
  const name = `${senderOf(call)} ${Math.floor(call.now / hour)}`;
  const times = (shared(call.world).get(name) ?? 0) + 1;
  shared(call.world).set(name, times);
  // The 1000th share still counts, the 1001st doesn't.
  return times > mostInAnHour;
}

export const userShareActionHandlers: HandlersOf<typeof userShareAction> = {
  'common/user_share_action/user_share_log': ({ moulde, target_id, type, group_id, content_type }, call) => {
    const kind = kindOf(call, moulde);
    // Runs even for shares over the limit, so a target that may not be seen is refused either way.
    kind?.see(call, target_id);
    if (isOneTooMany(call)) return null;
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
