import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { root } from './steps.ts';
import { joinTexts } from './texts.ts';

/** The client with live reload on port 4300, answered by the local server on port 4200. */
joinTexts();
const start = (parameters: string[]) => spawn(process.execPath, parameters, { cwd: root, stdio: 'inherit' });
const children = [
  start(['--watch-path=server', '--watch-path=contract', 'server/main.ts', ...process.argv.slice(2)]),
  start([join('node_modules', '@angular', 'cli', 'bin', 'ng.js'), 'serve', '--port', '4300']),
];
for (const child of children) child.on('close', () => children.forEach((other) => other.kill()));
