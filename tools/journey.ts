import { spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { build } from './build.ts';
import { needChromium, withoutChromium } from './chromium.ts';
import { fail, root } from './steps.ts';

/**
 * Builds what has changed and runs the journeys of a name: `npm run journey -- search`. Without a name it runs them all;
 * Playwright's own options may follow, such as `-g "a guest"`.
 */
const words = process.argv.slice(2);
const options = words.findIndex((word) => word.startsWith('-'));
// A name is looked for in whole paths, where a folder above the project may have it, too.
const journeys = words.map((word, place) =>
  options < 0 || place < options ? `e2e.${word.replace(/^e2e./, '')}` : word,
);

if (!(await needChromium())) fail(withoutChromium);
await build('APP').catch(fail);
const playwright = join(root, 'node_modules', '@playwright', 'test', 'cli.js');
const parameters = [playwright, 'test', '--reporter=list', ...journeys];
process.exitCode = spawnSync(process.execPath, parameters, { cwd: root, stdio: 'inherit' }).status ?? 1;
