/*
 * Builds the client, then becomes the server by importing its main module. That import comes last,
 * because the server finds the built folder in process.argv.
 */
import { readOptions, serverOptions } from '../server/options.ts';
import { build } from './build.ts';
import { appMode } from './build-settings.ts';
import { fail } from './steps.ts';

const h5 = { type: 'boolean', help: 'the build for browsers' } as const;
const { values } = readOptions({ ...serverOptions, h5 });

const client = await build(values.h5 ? 'H5' : appMode()).catch(fail);
// The server reads the other options.
process.argv = process.argv.filter((option) => option !== '--h5').concat('--client', client);
await import('../server/main.ts');
