import { spawn } from 'node:child_process';
import { watch, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { readOptions, serverOptions } from '../server/options.ts';
import { root } from './steps.ts';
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
const serverPort = String(Number(port) - 100);

/** Live reload notices the joined texts. An editor may write a file in two steps. */
function followTexts(): void {
  let joining: ReturnType<typeof setTimeout>;
  const join = () => {
    try {
      joinTexts();
    } catch (reason) {
      console.error(String(reason));
    }
  };
  watch(new URL('../i18n/', import.meta.url), { recursive: true }, () => {
    clearTimeout(joining);
    joining = setTimeout(join, 100);
  });
}

joinTexts();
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
  start(...watched, 'server/main.ts', ...process.argv.slice(2), '--port', serverPort, '--behind', port),
  start(...reload, '--port', port, ...(host ? ['--host', host] : [])),
];
for (const child of children) child.on('close', () => children.forEach((other) => other.kill()));
