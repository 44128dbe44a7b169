import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { watch, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { portTaken, readOptions, serverOptions } from '../server/options.ts';
import { fail, root } from './steps.ts';
import { joinTexts } from './texts.ts';

/**
 * The client with live reload on port 4300, or the one that `--port` names, and the local server that answers it a
 * hundred ports below. Other options are the server's.
 */
const ownPort = {
  type: 'string',
  default: '4300',
  help: 'where the client is, with the server a hundred below',
} as const;
const { port, host } = readOptions({ ...serverOptions, port: ownPort }).values;
const serverPort = Number(port) - 100;

/** Otherwise the client would ask whoever is there. */
for (const wanted of [serverPort, Number(port)]) {
  const trial = createServer().listen(wanted, '127.0.0.1');
  await once(trial, 'listening').catch(() => fail(portTaken(wanted, Number(port) + 1)));
  trial.close();
}

/** Live reload notices the joined texts. An editor may write a file in two steps. */
function followTexts(): void {
  const follow = () => {
    try {
      joinTexts();
    } catch (reason) {
      console.error(String(reason));
    }
  };
  follow();
  let following: ReturnType<typeof setTimeout>;
  const changed = () => {
    clearTimeout(following);
    following = setTimeout(follow, 100);
  };
  watch(join(root, 'i18n'), { recursive: true }, changed).unref();
}

followTexts();
const target = `http://localhost:${serverPort}`;
const pages = ['/broker/', '/desk/', '/face-check/', '/pay/'];
const asked = ['/index.php', '/pro-hosts.json', '/vantorelle', '/socket.io', '/quotes', ...pages];
const proxy = join(root, '.cache', 'dev-proxy.json');
writeFileSync(proxy, JSON.stringify(Object.fromEntries(asked.map((path) => [path, { target, ws: true }]))));

const start = (...parameters: string[]) => spawn(process.execPath, parameters, { cwd: root, stdio: 'inherit' });
const watched = ['--watch-path=server', '--watch-path=contract'];
const reload = [join('node_modules', '@angular', 'cli', 'bin', 'ng.js'), 'serve', '--proxy-config', proxy];
const children = [
  // Of two ports the last one counts.
  start(...watched, 'server/main.ts', ...process.argv.slice(2), '--port', String(serverPort), '--quiet'),
  start(...reload, '--port', port, ...(host ? ['--host', host] : [])),
];
for (const child of children) child.on('close', () => children.forEach((other) => other.kill()));
