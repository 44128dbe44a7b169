import { readOptions } from '../server/options.ts';
import { type Outcome, runTool } from './steps.ts';
import { addressFaults } from './addresses.ts';
import { joinTexts, untranslated, unusedTexts } from './texts.ts';

/** A check of our own: it names its faults, or throws the first one. */
function inspect(faults: () => string[]): Promise<Outcome> {
  const started = Date.now();
  const outcome = (output: string) => ({ passed: !output, output, seconds: (Date.now() - started) / 1000 });
  try {
    return Promise.resolve(outcome(faults().join('\n')));
  } catch (reason) {
    return Promise.resolve(outcome(String(reason)));
  }
}

/** What must hold without running anything: each is a name and a way to find out. */
export const checks: Record<string, () => Promise<Outcome>> = {
  texts: () =>
    inspect(() => {
      joinTexts();
      const stray = untranslated().map((place) => `${place} isn't translated`);
      return [...unusedTexts().map((key) => `${key} is shown nowhere`), ...stray];
    }),
  addresses: () => inspect(addressFaults),
  formatting: () => runTool('prettier/bin/prettier.cjs', ['--check', '--cache', '--log-level=warn', '.']),
  lint: () => runTool('eslint/bin/eslint.js', ['.', '--cache', '--cache-location', '.cache/eslint']),
  'types of the server, the tools and the journeys': () => runTool('typescript/bin/tsc', ['-p', 'tsconfig.node.json']),
  'types of the client': () =>
    runTool('@angular/compiler-cli/bundles/src/bin/ngc.js', ['-p', 'tsconfig.app.json', '--noEmit']),
};

export function report(name: string, { passed, output, seconds }: Outcome): void {
  console.log(`${passed ? 'ok    ' : 'FAILED'} ${name} (${seconds.toFixed(1)} s)`);
  if (!passed) console.log(output.trimEnd());
}

if (import.meta.main) {
  readOptions({});
  const outcomes = await Promise.all(
    Object.entries(checks).map(async ([name, check]) => {
      const outcome = await check();
      report(name, outcome);
      return outcome.passed;
    }),
  );
  process.exitCode = outcomes.every(Boolean) ? 0 : 1;
}
