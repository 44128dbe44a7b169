import { connect } from 'node:net';
import { json } from 'node:stream/consumers';
import { readOptions, serverOptions } from '../server/options.ts';
import { doorOf, type PushAnswer } from '../server/push/door.ts';
import { fail } from './steps.ts';

/**
 * Lets the running local server show something on a user's screen:
 *   npm run push -- prize demo1
 * Without words it tells what there is. It ends with 2 for what the server refuses.
 */
const port = { ...serverOptions.port, help: 'that of the server' };
const { values, positionals } = readOptions({ port }, true);

const server = connect(doorOf(Number(values.port)));
server.end(JSON.stringify(positionals));
try {
  const { said, isDone } = (await json(server)) as PushAnswer;
  console.log(said);
  process.exitCode = isDone ? 0 : 2;
} catch {
  fail(`No server runs at port ${values.port}. "npm start" starts one.`);
}
