import type { World } from './call.ts';

/**
 * Does something on which no answer depends, such as counting a reading. When it fails, on a full disk for example, that
 * is logged and everything else goes on.
 */
export async function attempt(world: Pick<World, 'log'>, what: string, work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (reason) {
    world.log(`${what}: ${String(reason)}`);
  }
}
