/*
 * Puts one key's three texts into the language tables of the folder named by the key's first word,
 * creating folder and tables where they don't exist yet.
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';

/**
 * Adds or changes a text in all three languages:
 *   npm run text -- common.button.save 保存 儲存 Save
 */
const languages = ['zh_CN', 'zh_TW', 'en_US'];
const [key = '', ...texts] = process.argv.slice(2);
const area = key.split('.')[0] ?? '';
// The key needs at least one dot: `common` alone ends here, as does a missing or fourth text,
// before anything is written.
if (!/^[\w-]+(\.[\w@&-]+)+$/.test(key) || texts.length !== languages.length) {
  console.error('Usage: npm run text -- <key> <简体> <繁體> <English>');
  process.exit(1);
}
const folder = new URL(`../i18n/${area}/`, import.meta.url);
mkdirSync(folder, { recursive: true });
languages.forEach((language, index) => {
  const file = new URL(`${language}.json`, folder);
  const table = existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as Record<string, string>) : {};
  table[key] = texts[index] ?? '';
  const sorted = Object.fromEntries(Object.entries(table).sort(([one], [other]) => (one < other ? -1 : 1)));
  writeFileSync(file, `${JSON.stringify(sorted, null, 2)}\n`);
});
