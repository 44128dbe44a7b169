/**
 * The door to every command: `node tools/run.mjs start|test|dev|check|build|look|push …`. It runs on any Node from 20
 * on, with nothing installed: it installs what the lock file names, then hands over to the Node that was installed.
 */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const modules = join(root, 'node_modules');
const node = join(modules, 'node', 'bin', process.platform === 'win32' ? 'node.exe' : 'node');
const mark = join(modules, '.installed-from');
const [command = 'start', ...rest] = process.argv.slice(2);

function run(program, parameters, options = {}) {
  const { status, error } = spawnSync(program, parameters, { cwd: root, stdio: 'inherit', ...options });
  if (error) console.error(error.message);
  return status ?? 1;
}

const lock = createHash('sha256')
  .update(readFileSync(join(root, 'package-lock.json')))
  .digest('hex');
const isInstalled = existsSync(node) && existsSync(mark) && readFileSync(mark, 'utf8') === lock;
if (!isInstalled) {
  console.log('Installing what the client and its server need …');
  const status = run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    shell: process.platform === 'win32',
  });
  if (status) process.exit(status);
  writeFileSync(mark, lock);
}
process.exit(run(node, [join(root, 'tools', `${command}.ts`), ...rest]));
