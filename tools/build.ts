import { createHash } from 'node:crypto';
import { globSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';
import { buildSettings } from './build-settings.ts';
import { root, runTool } from './steps.ts';
import { joinTexts } from './texts.ts';

const mark = join(root, 'dist', '.built-from');
const inputs = ['src/**/*', 'contract/**/*', 'i18n/**/*', 'angular.json', 'tsconfig*.json', 'package-lock.json'];

/** Changes with every file that the build reads, and with its settings. */
function fingerprint(): string {
  const hash = createHash('sha256').update(buildSettings().join());
  for (const file of globSync(inputs, { cwd: root }).sort()) {
    const path = join(root, file);
    if (statSync(path).isFile()) hash.update(file).update(readFileSync(path));
  }
  return hash.digest('hex');
}

function builtFrom(): string {
  try {
    return readFileSync(mark, 'utf8');
  } catch {
    return '';
  }
}

const packed = promisify(brotliCompress);

/** Packs what the client loads, so that the server need not. */
async function pack(): Promise<void> {
  const files = globSync('dist/**/*.{js,css,json,html,svg}', { cwd: root, exclude: ['dist/browser-stats.json'] });
  await Promise.all(
    files.map(async (file) => {
      const content = readFileSync(join(root, file));
      const parameters = { [constants.BROTLI_PARAM_SIZE_HINT]: content.length };
      writeFileSync(join(root, `${file}.br`), await packed(content, { params: parameters }));
    }),
  );
}

/** Builds the client into dist/, unless it is built already. Throws with what the build says. */
export async function build(): Promise<void> {
  const source = fingerprint();
  if (builtFrom() === source) return;
  joinTexts();
  const { passed, output } = await runTool('@angular/cli/bin/ng.js', ['build', ...buildSettings()]);
  if (!passed) throw new Error(output);
  await pack();
  writeFileSync(mark, source);
}

if (import.meta.main) {
  try {
    await build();
  } catch (reason) {
    console.error(reason instanceof Error ? reason.message : reason);
    process.exitCode = 1;
  }
}
