import { createHash } from 'node:crypto';
import { globSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';
import { type AppMode, appMode, buildSettings } from './build-settings.ts';
import { checkStartSize } from './start-size.ts';
import { root, runTool } from './steps.ts';
import { joinTexts, shortenFirstTexts } from './texts.ts';

/** Both builds can live side by side. The build tool puts its files into `browser` when a folder is named. */
const folders: Record<AppMode, { output: string; client: string }> = {
  APP: { output: 'dist', client: 'dist' },
  H5: { output: '.cache/h5', client: '.cache/h5/browser' },
};
const markOf = (mode: AppMode) => join(root, folders[mode].output, '.built-from');
const inputs = ['src/**/*', 'contract/**/*', 'i18n/**/*', 'angular.json', 'tsconfig*.json', 'package-lock.json'];

/** Changes with every file that the build reads, and with its settings. */
function fingerprint(mode: AppMode): string {
  const hash = createHash('sha256').update(buildSettings(mode).join());
  for (const file of globSync(inputs, { cwd: root }).sort()) {
    const path = join(root, file);
    if (statSync(path).isFile()) hash.update(file).update(readFileSync(path));
  }
  return hash.digest('hex');
}

function builtFrom(mode: AppMode): string {
  try {
    return readFileSync(markOf(mode), 'utf8');
  } catch {
    return '';
  }
}

const packed = promisify(brotliCompress);

/** Packs what the client loads, so that the server need not. */
async function pack(client: string): Promise<void> {
  const exclude = [`${client}/browser-stats.json`];
  const files = globSync(`${client}/**/*.{js,css,json,html,svg}`, { cwd: root, exclude });
  await Promise.all(
    files.map(async (file) => {
      const content = readFileSync(join(root, file));
      const parameters = { [constants.BROTLI_PARAM_SIZE_HINT]: content.length };
      writeFileSync(join(root, `${file}.br`), await packed(content, { params: parameters }));
    }),
  );
}

/**
 * Puts the script that asks and shows before the client into the page itself, before the styles. As a file it runs just
 * before the client.
 */
function inlineFirstScript(client: string): void {
  const page = join(client, 'index.html');
  const text = readFileSync(page, 'utf8');
  const [tag = '', file = ''] = /<script src="(polyfills-[\w-]+\.js)" type="module"><\/script>/.exec(text) ?? [];
  const script = readFileSync(join(client, file), 'utf8').replaceAll('</', '<\\/');
  const styles = '<link rel="stylesheet"';
  const inPage = `<script>(() => {"use strict";${script}})()</script>`;
  writeFileSync(
    page,
    text.replace(tag, '').replace(styles, () => inPage + styles),
  );
}

/** Chromium then compiles a whole file beside the page's work, instead of each function when it is first called. */
const compileAtOnce = '//# allFunctionsCalledOnLoad\n';

/** Tells `utils/coming-code.ts` of every piece of code that the client asks for. */
function prepareCode(client: string): void {
  for (const file of globSync(`${client}/{main,chunk}-*.js`)) {
    const text = readFileSync(file, 'utf8').replace(/\bimport\(([`"'])\.\/[\w-]+\.js\1\)/g, 'codeComes($&)');
    writeFileSync(file, basename(file).startsWith('main') ? compileAtOnce + text : text);
  }
}

/** Builds the client, unless it is built already, and says into which folder. Throws with what the build says. */
export async function build(mode: AppMode = appMode(), env: Record<string, string> = {}): Promise<string> {
  const { output: folder, client } = folders[mode];
  const source = fingerprint(mode);
  if (builtFrom(mode) === source) return client;
  joinTexts();
  const place = mode === 'H5' ? ['--output-path', folder] : [];
  const texts = ['--define', `BUILD_TEXTS="${source.slice(0, 8)}"`];
  const parameters = ['build', ...buildSettings(mode), ...texts, ...place];
  const { passed, output } = await runTool('@angular/cli/bin/ng.js', parameters, env);
  if (!passed) throw new Error(output);
  shortenFirstTexts(join(root, client));
  inlineFirstScript(join(root, client));
  prepareCode(join(root, client));
  await pack(client);
  checkStartSize(join(root, client));
  writeFileSync(markOf(mode), source);
  return client;
}

if (import.meta.main) {
  try {
    console.log(`The client lies in ${await build()}/`);
  } catch (reason) {
    console.error(reason instanceof Error ? reason.message : reason);
    process.exitCode = 1;
  }
}
