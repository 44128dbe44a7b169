import { copyFileSync, mkdirSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { root } from '../steps.ts';

const own = ['host.html', 'host.css', 'host.js', 'web-view.js'];

/** The built client with the host's page beside it, and with what a phone's web view would add to its start page. */
export function frameClient(client: string, folder = '.cache/embedded'): string {
  const target = join(root, folder);
  rmSync(target, { recursive: true, force: true });
  mkdirSync(target, { recursive: true });
  for (const name of readdirSync(join(root, client))) {
    if (!name.startsWith('index.html')) symlinkSync(join(root, client, name), join(target, name));
  }
  for (const name of own) copyFileSync(fileURLToPath(new URL(name, import.meta.url)), join(target, name));
  const page = readFileSync(join(root, client, 'index.html'), 'utf8');
  writeFileSync(join(target, 'index.html'), page.replace('<head>', '<head><script src="/web-view.js"></script>'));
  return folder;
}
