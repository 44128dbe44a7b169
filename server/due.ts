import type { World } from './call.ts';
import { endBounties } from './community/bounties.ts';

/** Each does what is due by now, and nothing the second time. An area whose things end by themselves adds its own. */
const steps: ((world: { db: World['db']; now: number }) => void)[] = [endBounties];

/** What happens without anybody asking: the running server calls it every few seconds, a test after moving its clock. */
export function doWhatIsDue(world: World): void {
  for (const step of steps) {
    try {
      step({ db: world.db, now: world.now() });
    } catch (reason) {
      world.log(`due: ${String(reason)}`);
    }
  }
}
