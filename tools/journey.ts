import { spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { build } from './build.ts';
import { needChromium } from './chromium.ts';
import { root } from './steps.ts';

/**
 * Builds what has changed and runs the journeys of a name: `npm run journey -- search`. Without a name it runs them all;
 * Playwright's own options may follow, such as `-g "a guest"`.
 */
try {
  await Promise.all([build('APP'), needChromium()]);
  const playwright = join(root, 'node_modules', '@playwright', 'test', 'cli.js');
  const parameters = [playwright, 'test', '--reporter=list', ...process.argv.slice(2)];
  process.exitCode = spawnSync(process.execPath, parameters, { cwd: root, stdio: 'inherit' }).status ?? 1;
} catch (reason) {
  console.error(reason instanceof Error ? reason.message : reason);
  process.exitCode = 1;
}
