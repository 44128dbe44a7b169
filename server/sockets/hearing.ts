import type { Socket } from 'socket.io';
import { attempt } from '../base/attempt.ts';
import type { World } from '../base/call.ts';

/** For a server of sockets: a message that comes in thousands of pieces would weigh two hundred times what it says. */
export const fewPieces = { maxFragments: 128, maxBufferedChunks: 1024 };

/**
 * Hears what a phone says on a socket: `hear('join_in', ({ secret_key }) => …)`. The members may be anything. What fails,
 * also later in a promise that it gives, is logged, and the connection stays.
 */
export const hearing =
  (socket: Pick<Socket, 'on'>, world: Pick<World, 'log'>) =>
  (event: string, react: (said: Record<string, unknown>) => unknown): void =>
    void socket.on(event, (said: unknown) => {
      void attempt(world, event, () => react({ ...(said as object | null) }));
    });
