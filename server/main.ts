import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';
import { doorOf, openDoor } from './push/door.ts';
import { plantBench } from './seed/bench.ts';
import { startSimulator } from './sockets/simulator.ts';
import { startServer } from './start.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: process.env['PORT'] ?? '4200' },
    host: { type: 'string', default: '127.0.0.1' },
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
  if (reason.code !== 'EADDRINUSE') throw reason;
  console.error(`Something runs at port ${values.port} already. The option --port takes another port.`);
  process.exit(1);
});
const closeDoor = openDoor(server.world, doorOf(Number(values.port)));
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
