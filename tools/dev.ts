import { spawn } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { root } from './steps.ts';
import { joinTexts } from './texts.ts';

/**
 * The client with live reload on port 4300, or the one that `--port` names, and the local server that answers it a
 * hundred ports below. Other options are the server's.
 */
const options = process.argv.slice(2);
const { values } = parseArgs({ args: options, options: { port: { type: 'string', default: '4300' } }, strict: false });
const port = String(values.port);
const serverPort = String(Number(port) - 100);

joinTexts();
const target = `http://localhost:${serverPort}`;
const asked = ['/index.php', '/pro-hosts.json', '/vantorelle', '/face', '/socket.io'];
const proxy = join(root, '.cache', 'dev-proxy.json');
writeFileSync(proxy, JSON.stringify(Object.fromEntries(asked.map((path) => [path, { target, ws: true }]))));

const start = (parameters: string[]) => spawn(process.execPath, parameters, { cwd: root, stdio: 'inherit' });
const children = [
  // Of two ports the last one counts.
  start(['--watch-path=server', '--watch-path=contract', 'server/main.ts', ...options, '--port', serverPort]),
  start([join('node_modules', '@angular', 'cli', 'bin', 'ng.js'), 'serve', '--port', port, '--proxy-config', proxy]),
];
for (const child of children) child.on('close', () => children.forEach((other) => other.kill()));
