import type { World } from './base/call.ts';
import { closeReached } from './base/trading/trade.ts';
import { endBounties } from './community/bounties.ts';
import { renewMemberships } from './community/groups/renewals.ts';
import { dropPublishedDrafts } from './community/publish.ts';
import { planSessions } from './live/sessions.ts';
import { tellFigures } from './sockets/news.ts';
import { endSubscriptions } from './trade/follow_order.ts';

type Step = (world: Pick<World, 'db' | 'sockets'> & { now: number }) => void;

/** Each does what is due by now, and nothing the second time. An area whose things end by themselves adds its own. */
const steps: Step[] = [
  closeReached,
  endSubscriptions,
  endBounties,
  renewMemberships,
  dropPublishedDrafts,
  tellFigures,
  planSessions,
];

/** What happens without anybody asking: the running server calls it every few seconds, a test after moving its clock. */
export function doWhatIsDue(world: World): void {
  for (const step of steps) {
    try {
      step({ db: world.db, sockets: world.sockets, now: world.now() });
    } catch (reason) {
      world.log(`due: ${String(reason)}`);
    }
  }
}
