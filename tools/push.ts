import { connect } from 'node:net';
import { text } from 'node:stream/consumers';
import { parseArgs } from 'node:util';
import { doorOf } from '../server/push/door.ts';

/**
 * Lets the running local server show something on a user's screen:
 *   npm run push -- prize demo1
 * Without words it tells what there is.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { port: { type: 'string', default: process.env['PORT'] ?? '4200' } },
});

const server = connect(doorOf(Number(values.port)));
server.end(JSON.stringify(positionals));
try {
  console.log(await text(server));
} catch {
  console.error(`No server runs at port ${values.port}. "npm start" starts one.`);
  process.exitCode = 1;
}
