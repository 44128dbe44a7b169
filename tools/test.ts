import { availableParallelism } from 'node:os';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { build } from './build.ts';
import { checks, report } from './check.ts';
import { needChromium, needWebKit } from './chromium.ts';
import { type Outcome, root, runProgram, runTool } from './steps.ts';

/**
 * Everything that must hold: texts, formatting, lint, types, the build with its limits, the logic tests and the journeys
 * in a real browser. The last line has the true numbers.
 */
const total = { passed: 0, failed: 0 };

function count(
  name: string,
  outcome: Outcome,
  passed = Number(outcome.passed),
  failed = Number(!outcome.passed),
): void {
  report(`${name}${passed + failed > 1 ? `: ${passed} passed, ${failed} failed` : ''}`, outcome);
  total.passed += passed;
  total.failed += failed || Number(!outcome.passed);
}

const numberBefore = (word: string, text: string) => Number(new RegExp(`(\\d+) ${word}`).exec(text)?.[1] ?? 0);

/** Vitest ends with "Tests  3 failed | 40 passed (43)", Playwright with lines such as "12 passed (30.1s)". */
function countTests(name: string, outcome: Outcome): void {
  const plain = outcome.output.replace(/\u001b\[[\d;]*m/g, '');
  const summary = /^\s*Tests\s.*$/m.exec(plain)?.[0] ?? plain.slice(plain.lastIndexOf('\n\n'));
  count(
    name,
    outcome,
    numberBefore('passed', summary) + numberBefore('flaky', summary),
    numberBefore('failed', summary),
  );
}

const started = Date.now();
const browsers = needChromium().then(async (hasChromium) => ({ hasChromium, hasWebKit: await needWebKit() }));
// Lint takes the longest, on one core: the others stay free for the build and the logic tests.
const checking = Promise.all(Object.entries(checks).map(async ([name, check]) => count(name, await check())));

const building = Date.now();
const fault = await build().then(
  () => '',
  (reason: Error) => reason.message,
);
count('build', { passed: !fault, output: fault, seconds: (Date.now() - building) / 1000 });

// The journeys of the browser build need it; they would make it themselves and wait.
const browserBuild = fault ? undefined : build('H5').catch(() => undefined);
const logic = [
  runTool('vitest/vitest.mjs', ['run']).then((outcome) => countTests('logic of the server', outcome)),
  runTool('@angular/cli/bin/ng.js', ['test']).then((outcome) => countTests('logic of the client', outcome)),
];
await Promise.all([checking, browserBuild, ...logic]);

const { hasChromium, hasWebKit } = await browsers;
if (!hasChromium) {
  console.log('The journeys need Chromium: install it, or name its path in the setting CHROMIUM.');
  total.failed++;
} else if (!fault) {
  rmSync(join(root, '.cache', 'journeys'), { recursive: true, force: true });
  const workers = Math.max(1, Math.min(6, availableParallelism() - 2));
  if (hasWebKit) count('journey in WebKit', await runProgram(process.execPath, ['e2e/webkit/reader.ts']));
  else console.log('left out: the journey in WebKit, whose driver this machine lacks');
  countTests('journeys', await runTool('@playwright/test/cli.js', ['test', `--workers=${workers}`, '--reporter=list']));
}

console.log(`\nIn ${Math.round((Date.now() - started) / 1000)} seconds:`);
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
