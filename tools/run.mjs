/**
 * The door to every command: `node tools/run.mjs start|test|dev|check|build|look|push …`. It installs what the lock file
 * names, then hands over to the Node that was installed. Old versions must understand it, to hear that they are too old.
 */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { takeTurn } from './turns.mjs';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const modules = join(root, 'node_modules');
const node = join(modules, 'node', 'bin', process.platform === 'win32' ? 'node.exe' : 'node');
const mark = join(modules, '.installed-from');
const [command = 'start', ...rest] = process.argv.slice(2);
const program = join(root, 'tools', `${command}.ts`);

function run(file, parameters, options = {}) {
  const { status, error } = spawnSync(file, parameters, { cwd: root, stdio: 'inherit', ...options });
  if (error) console.error(error.message);
  return status ?? 1;
}

/** The lock file also names the versions of Node that fit: what was installed for others before is installed anew. */
const lock = createHash('sha256')
  .update(readFileSync(join(root, 'package-lock.json')))
  .digest('hex');
const isInstalled = () => existsSync(node) && existsSync(mark) && readFileSync(mark, 'utf8') === lock;

/** What `engines` in package.json says. For other versions npm leaves out parts of the build, without a word. */
function canInstall() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  return major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19);
}

function install() {
  console.log('Installing what the client and its server need, over the network …');
  const parameters = ['ci', '--no-audit', '--no-fund', '--loglevel=error'];
  const status = run('npm', parameters, { shell: process.platform === 'win32' });
  if (status) process.exit(status);
  // Some versions of npm forget what was made for Linux alone. The builder shows it first.
  if (run(node, ['--eval', 'import("vite")'], { stdio: 'ignore' })) {
    console.error('This npm has left out parts of the build. Take a newer one, or a newer Node.');
    process.exit(1);
  }
  writeFileSync(mark, lock);
}

if (!existsSync(program)) {
  console.error(`There is no command "${command}". "npm run" lists them.`);
  process.exit(1);
}
if (!isInstalled()) {
  if (!canInstall()) {
    console.error(`This needs Node 22.12 or newer, or 20.19. Here is ${process.versions.node}: nothing was installed.`);
    process.exit(1);
  }
  const endTurn = await takeTurn('install');
  if (!isInstalled()) install();
  endTurn();
}
// The command then says how its options are typed. npm keeps those that stand before "--".
const byNpm = `npm ${command === 'start' ? '' : 'run '}${command} --`;
const typed = process.env.npm_lifecycle_event === command ? byNpm : `node tools/run.mjs ${command}`;
process.exit(run(node, [program, ...rest], { env: { ...process.env, TYPED_COMMAND: typed } }));
