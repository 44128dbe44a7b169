import { build } from './build.ts';

console.log('Building the client …');
await build();
await import('../server/main.ts');
