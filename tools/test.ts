import { availableParallelism } from 'node:os';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { readOptions } from '../server/options.ts';
import { build } from './build.ts';
import { checks, report } from './check.ts';
import { needChromium, needWebKit, withoutChromium } from './chromium.ts';
import { type Outcome, root, runProgram, runTool } from './steps.ts';

/**
 * Everything that must hold: texts, formatting, lint, types, the build with its limits, the logic tests and the journeys
 * in a real browser. The last line has the true numbers.
 */
readOptions({});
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
// The build finds what is wrong with the types of the client.
const others = Object.entries(checks).filter(([name]) => name !== 'types of the client');
const checking = others.map(async ([name, check]) => count(name, await check()));
const logic = [
  runTool('vitest/vitest.mjs', ['run']).then((outcome) => countTests('logic of the server', outcome)),
  runTool('@angular/cli/bin/ng.js', ['test']).then((outcome) => countTests('logic of the client', outcome)),
];

// Some journeys need the browser build; they would make it themselves and wait.
const browserBuild = build('H5', { NG_BUILD_TYPE_CHECK: '0' }).catch(() => undefined);
const building = Date.now();
const fault = await build('APP').then(
  () => '',
  (reason: Error) => reason.message,
);
count('build', { passed: !fault, output: fault, seconds: (Date.now() - building) / 1000 });

// The journeys need the cores for themselves, but for the one on which lint may still run.
await Promise.all([...logic, browserBuild]);

const { hasChromium, hasWebKit } = await browsers;
if (!hasChromium) {
  console.log(withoutChromium);
  total.failed++;
} else if (!fault) {
  rmSync(join(root, '.cache', 'journeys'), { recursive: true, force: true });
  const workers = Math.max(1, Math.min(6, availableParallelism() - 2));
  const journeys = ['test', `--workers=${workers}`, '--reporter=list'];
  if (!hasWebKit) console.log('left out: the journey in WebKit, whose driver this machine lacks');
  await Promise.all([
    runTool('@playwright/test/cli.js', journeys).then((outcome) => countTests('journeys', outcome)),
    hasWebKit &&
      runProgram(process.execPath, ['e2e/webkit/reader.ts']).then((outcome) => count('journey in WebKit', outcome)),
  ]);
}
await Promise.all(checking);

console.log(`\nIn ${Math.round((Date.now() - started) / 1000)} seconds:`);
console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed ? 1 : 0;
