import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

/**
 * What a phone loads before the first post, packed, in kB. Posts, pictures and the answers of the server come on top.
 * Before you raise a limit, see what joined the start: `ng build --stats-json` tells.
 */
const limits = { scripts: 180, all: 200 };

/** The files that the page names: what a phone loads in any case. */
export const startFiles = (client: string): string[] => {
  const page = readFileSync(join(client, 'index.html'), 'utf8');
  return [...new Set([...page.matchAll(/(?:src|href)="([\w-]+\.(?:js|css))"/g)].map(([, file]) => String(file)))];
};

/** Throws when the start has grown beyond its limits. `client` is a folder with a packed build. */
export function checkStartSize(client: string): void {
  const files = startFiles(client);
  const sizeOf = (file: string) => statSync(join(client, `${file}.br`)).size / 1000;
  const sum = (names: string[]) => Math.round(names.reduce((total, name) => total + sizeOf(name), 0));
  const scripts = sum(files.filter((file) => file.endsWith('.js')));
  const all = sum([...files, 'index.html', 'assets/i18n_v2.9.5/first_zh_CN.json']);
  if (scripts > limits.scripts || all > limits.all)
    throw new Error(
      `The start weighs ${scripts} kB of scripts and ${all} kB in all; ${limits.scripts} and ${limits.all} are its limits.`,
    );
}
