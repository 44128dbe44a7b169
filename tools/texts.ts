import { globSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { startFiles } from './start-size.ts';

const languages = ['zh_CN', 'zh_TW', 'en_US'];
const source = new URL('../i18n/', import.meta.url);
const target = new URL('../.cache/texts/', import.meta.url);
const client = new URL('../src/app/', import.meta.url);

type Table = Record<string, string>;

function tableIn(area: string, language: string): Table {
  const file = `${area}/${language}.json`;
  try {
    const table = JSON.parse(readFileSync(new URL(file, source), 'utf8')) as Table;
    const stray = Object.keys(table).find((key) => !key.startsWith(`${area}.`));
    if (stray) throw new Error(`"${stray}" belongs into i18n/${stray.split('.')[0]}`);
    return table;
  } catch (reason) {
    throw new Error(`i18n/${file}: ${(reason as Error).message}`, { cause: reason });
  }
}

const tableOf = (language: string): Table =>
  Object.assign({}, ...readdirSync(source).map((area) => tableIn(area, language))) as Table;

const clientCode = (): [string, string][] =>
  globSync('**/*.{ts,html}', { cwd: client })
    .filter((file) => !file.endsWith('.spec.ts'))
    .map((file) => [file, readFileSync(new URL(file, client), 'utf8')]);

/** Literals that look like a key: their first word is a folder of i18n, or they go to the translator directly. */
function usedKeys(areas: string[]): Map<string, string> {
  const likeKey = new RegExp(`['"\`]((?:${areas.join('|')})(?:\\.[A-Za-z@][\\w-]*){2,})['"\`]`, 'g');
  const translated = /['"]([\w-]+(?:\.[\w@-]+)+)['"]\s*\|\s*translate|getLang(?:ByPath)?\(\s*['"]([^'"]+)['"]/g;
  const keys = new Map<string, string>();
  for (const [file, text] of clientCode()) {
    for (const match of text.matchAll(likeKey)) keys.set(match[1] as string, file);
    for (const match of text.matchAll(translated)) keys.set((match[1] ?? match[2]) as string, file);
  }
  return keys;
}

/** Joins the texts of all areas into one table per language. Fails on a missing translation and on an unknown key. */
export function joinTexts(): void {
  const tables = new Map(languages.map((language) => [language, tableOf(language)]));
  const keys = new Set([...tables.values()].flatMap((table) => Object.keys(table)));
  const faults = [...tables].flatMap(([language, table]) =>
    [...keys].filter((key) => !(key in table)).map((key) => `${key} has no text in ${language}`),
  );
  for (const [key, file] of usedKeys(readdirSync(source))) {
    if (!keys.has(key)) faults.push(`${key} is used in src/app/${file} and not defined`);
  }
  if (faults.length) throw new Error(`texts:\n  ${faults.join('\n  ')}`);
  mkdirSync(target, { recursive: true });
  for (const [language, table] of tables) {
    // `shortenFirstTexts` takes out of the second what the first screen doesn't show.
    for (const name of [language, `first_${language}`])
      writeFileSync(new URL(`${name}.json`, target), JSON.stringify(table));
  }
}

/** Leaves in the tables for the first screen what the scripts of the start name. `client` is a folder with a build. */
export function shortenFirstTexts(client: string): void {
  const scripts = startFiles(client).map((file) => readFileSync(join(client, file), 'utf8'));
  for (const file of globSync(`${client}/assets/*/first_*.json`)) {
    const texts = Object.entries(JSON.parse(readFileSync(file, 'utf8')) as Table);
    const shown = texts.filter(([key]) => scripts.some((script) => script.includes(key)));
    writeFileSync(file, JSON.stringify(Object.fromEntries(shown)));
  }
}

/** Keys that stand nowhere in the client. They hinder no build: a text may be written before its page. */
export function unusedTexts(): string[] {
  const literal = /['"`]([\w-]+(?:\.[\w@&-]+)+)['"`]/g;
  const literals = new Set(clientCode().flatMap(([, text]) => [...text.matchAll(literal)].map(([, key]) => key)));
  return Object.keys(tableOf('en_US')).filter((key) => !literals.has(key));
}

/** Pages for ourselves, which show what could stand in others. */
const samples =
  /^(components\/common\/forms-item|main\/(home\/(parts|share-samples)|live\/trials|trading\/chart-trials))\//;

/** Chinese that stands in a template itself: whoever reads another language gets it all the same. */
export function untranslated(): string[] {
  const chinese = /[\u3000-\u303f\u4e00-\u9fff\uff00-\uffef]+/;
  return clientCode().flatMap(([file, code]) => {
    if (samples.test(file)) return [];
    const [, template = ''] = file.endsWith('.html')
      ? ['', code]
      : (/\btemplate: ?(['`][^]*?['`]),\n/.exec(code) ?? []);
    const lines = template.replace(/<!--[^]*?-->|assets\/[^"']+|dateFormat: '[^']+'/g, '').split('\n');
    return lines.filter((line) => chinese.test(line)).map((line) => `src/app/${file}: ${line.trim()}`);
  });
}

if (import.meta.main) joinTexts();
