import { createHash } from 'node:crypto';
import { globSync, mkdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';
import { ownClient, readOptions } from '../server/options.ts';
import { type AppMode, appMode, buildSettings } from './build-settings.ts';
import { checkStartSize } from './start-size.ts';
import { fail, root, runTool } from './steps.ts';
import { joinTexts, shortenFirstTexts } from './texts.ts';
import { takeTurn } from './turns.mjs';

/** What is tried here never takes the place of what was built for people, which lies in `dist/`. */
const tried = dirname(ownClient);
const mark = '.built-from';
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

function builtFrom(client: string): string {
  try {
    return readFileSync(join(root, client, mark), 'utf8');
  } catch {
    return '';
  }
}

const packed = promisify(brotliCompress);

/** Packs what the client loads, so that the server need not. */
async function pack(client: string): Promise<void> {
  await Promise.all(
    globSync(`${client}/**/*.{js,css,json,html,svg}`).map(async (file) => {
      const content = readFileSync(file);
      const parameters = { [constants.BROTLI_PARAM_SIZE_HINT]: content.length };
      writeFileSync(`${file}.br`, await packed(content, { params: parameters }));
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

/** Whoever uses the client that is there keeps it until the new one is whole. */
async function replace(client: string, source: string, mode: AppMode, env: Record<string, string>): Promise<void> {
  console.log('Building the client, which takes about a minute the first time …');
  joinTexts();
  const output = `.cache/building/${client}`;
  const texts = ['--define', `BUILD_TEXTS="${source.slice(0, 8)}"`];
  const parameters = ['build', ...buildSettings(mode), ...texts, '--output-path', output];
  const { passed, output: said } = await runTool('@angular/cli/bin/ng.js', parameters, env);
  if (!passed) throw new Error(said);
  const [built, target] = [join(root, output, 'browser'), join(root, client)];
  renameSync(join(root, output, '3rdpartylicenses.txt'), join(built, '3rdpartylicenses.txt'));
  shortenFirstTexts(built);
  inlineFirstScript(built);
  prepareCode(built);
  await pack(built);
  checkStartSize(built);
  writeFileSync(join(built, mark), source);
  rmSync(target, { recursive: true, force: true });
  mkdirSync(dirname(target), { recursive: true });
  renameSync(built, target);
}

/** Builds the client, unless it is built already, and says into which folder. Throws with what the build says. */
export async function build(mode = appMode(), env: Record<string, string> = {}, folder = tried): Promise<string> {
  const client = `${folder}/${mode.toLowerCase()}`;
  const endTurn = await takeTurn(`build of ${client.replaceAll('/', ' ')}`);
  try {
    const source = fingerprint(mode);
    if (builtFrom(client) !== source) await replace(client, source, mode, env);
  } finally {
    endTurn();
  }
  return client;
}

if (import.meta.main) {
  readOptions({});
  console.log(`The client lies in ${await build(appMode(), {}, 'dist').catch(fail)}/`);
}
