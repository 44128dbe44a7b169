import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';
import { WorldInUse } from './open.ts';
import { doorOf, openDoor } from './push/door.ts';
import { plantBench } from './seed/bench.ts';
import { startSimulator } from './sockets/simulator.ts';
import { startServer } from './start.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env['PORT'] ?? '4200' },
    /** Another address of this machine, such as 0.0.0.0: whoever reaches it may use the server then, web sites too. */
    host: { type: 'string' },
    /** A world that is gone when the server stops. */
    fresh: { type: 'boolean', default: false },
    /** The folder of the built client. */
    client: { type: 'string', default: 'dist' },
    /** "bench" puts a thousand numbered posts before all others, for measuring the feed; nothing happens by itself. */
    scene: { type: 'string', default: '' },
  },
});

const folder = (name: string) => fileURLToPath(new URL(`../${name}`, import.meta.url));
const server = await startServer({
  port: Number(values.port),
  host: values.host,
  database: values.fresh ? ':memory:' : folder('.cache/data/world.db'),
  uploads: folder('.cache/data/uploads'),
  client: folder(values.client),
  log: (text) => console.log(text),
}).catch((reason: NodeJS.ErrnoException) => {
  const isTaken = reason.code === 'EADDRINUSE';
  if (!isTaken && !(reason instanceof WorldInUse)) throw reason;
  const taken = `Something runs at port ${values.port} already. The option --port takes another port.`;
  console.error(isTaken ? taken : reason.message);
  process.exit(1);
});
const closeDoor = openDoor(server.world, doorOf(Number(values.port)), server.url);
if (values.scene === 'bench') plantBench(server.world.db, server.world.now());
const endSimulator = values.scene ? () => undefined : startSimulator(server.world);
console.log(`\n  Vantorelle runs at ${server.url}\n`);

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    closeDoor();
    endSimulator();
    void server.close().then(() => process.exit(0));
  });
}
