import { readOptions, serverOptions } from '../../server/options.ts';
import { build } from '../build.ts';
import { fail } from '../steps.ts';
import { frameClient } from './frame-client.ts';

/**
 * Starts a host application that frames the client, to try the embedded mode with:
 *   node tools/run.mjs embedded/host
 */
readOptions(serverOptions);
const client = frameClient(await build('APP').catch(fail));
if (!process.argv.includes('--port')) process.argv.push('--port', '4210');
process.argv.push('--client', client);
await import('../../server/main.ts');
console.log('  The host application is its page /host.html\n');
