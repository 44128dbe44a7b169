import { sendParcels } from './achievement/parcels.ts';
import type { World } from './base/call.ts';
import { tellAppeared } from './base/notices.ts';
import { closeReached } from './base/trading/trade.ts';
import { settleContests } from './cms/contests/awards.ts';
import { endBounties } from './community/bounties.ts';
import { renewMemberships } from './community/groups/renewals.ts';
import { dropPublishedDrafts } from './community/publish.ts';
import { tellBegun, tellEnded } from './live/begun.ts';
import { cancelCourses } from './live/canceled.ts';
import { planSessions } from './live/sessions.ts';
import { dropOldPhotos } from './members/bank-cards/photos.ts';
import { settleWithdrawals } from './members/bank-cards/withdrawals.ts';
import { dropOldCardPhotos } from './members/certification/identity-card.ts';
import { endQualifications } from './members/certification/reviews.ts';
import { returnUnanswered } from './qa/unanswered.ts';
import { tellFigures } from './sockets/news.ts';
import { endSubscriptions } from './trade/follow_order.ts';

type Step = (world: Pick<World, 'db' | 'sockets' | 'uploads'> & { now: number }) => void;

/** Each does what is due by now, and nothing the second time. An area whose things end by themselves adds its own. */
const steps: Step[] = [
  closeReached,
  settleContests,
  endSubscriptions,
  endBounties,
  returnUnanswered,
  renewMemberships,
  dropPublishedDrafts,
  tellAppeared,
  tellFigures,
  planSessions,
  cancelCourses,
  tellBegun,
  tellEnded,
  settleWithdrawals,
  sendParcels,
  dropOldPhotos,
  dropOldCardPhotos,
  endQualifications,
];

/** What happens without anybody asking: the running server calls it every few seconds, a test after moving its clock. */
export function doWhatIsDue(world: World): void {
  for (const step of steps) {
    try {
      step({ db: world.db, sockets: world.sockets, uploads: world.uploads, now: world.now() });
    } catch (reason) {
      world.log(`due: ${String(reason)}`);
    }
  }
}
