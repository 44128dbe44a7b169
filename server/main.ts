import { networkInterfaces } from 'node:os';
import { fileURLToPath } from 'node:url';
import { DamagedWorld, WorldInUse } from './open.ts';
import { commandWith, portTaken, readOptions, serverOptions } from './options.ts';
import { doorOf, openDoor } from './push/door.ts';
import { plantBench } from './seed/bench.ts';
import { startSimulator } from './sockets/simulator.ts';
import { everywhere, startServer } from './start.ts';

const { port, host, fresh, client, scene, quiet } = readOptions(serverOptions).values;

/** What to do about it, or nothing that we know of. */
function adviceFor(reason: NodeJS.ErrnoException): string | undefined {
  if (reason instanceof DamagedWorld || reason instanceof WorldInUse)
    return `${reason.message} Until then this works: ${commandWith('--fresh')}`;
  if (reason.code === 'EADDRINUSE') return portTaken(Number(port));
  const isOfAddress = !!reason.syscall || reason.code === 'ERR_SOCKET_BAD_PORT';
  return isOfAddress ? reason.message : undefined;
}

/** Where phones in the network find the server: nowhere, unless it listens everywhere. */
const addressesForPhones = (): string[] =>
  Object.values(everywhere.includes(host ?? '') ? networkInterfaces() : {})
    .flatMap((known) => known ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => `http://${address}:${port}`);

const folder = (name: string) => fileURLToPath(new URL(`../${name}`, import.meta.url));
const server = await startServer({
  port: Number(port),
  host,
  database: fresh ? ':memory:' : folder('.cache/data/world.db'),
  uploads: folder('.cache/data/uploads'),
  client: folder(client),
  log: (text) => console.log(text),
}).catch((reason: NodeJS.ErrnoException) => {
  const advice = adviceFor(reason);
  if (!advice) throw reason;
  console.error(advice);
  process.exit(1);
});
const closeDoor = openDoor(server.world, doorOf(Number(port)), server.url);
if (scene === 'bench') plantBench(server.world.db, server.world.now());
const endSimulator = scene ? () => undefined : startSimulator(server.world);
if (!quiet) {
  console.log(`\n  Vantorelle runs at ${server.url}`);
  for (const address of addressesForPhones()) console.log(`  and for phones at  ${address}`);
  console.log();
}

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    closeDoor();
    endSimulator();
    void server.close().then(() => process.exit(0));
  });
}
