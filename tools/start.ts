import { build } from './build.ts';
import { appMode } from './build-settings.ts';

/** `--h5` starts the browser build; the other options are the server's. */
const isBrowserBuild = process.argv.includes('--h5');
process.argv = process.argv.filter((option) => option !== '--h5');

console.log('Building the client …');
const client = await build(isBrowserBuild ? 'H5' : appMode());
process.argv.push('--client', client);
await import('../server/main.ts');
