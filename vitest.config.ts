import { defineConfig } from 'vitest/config';

/** Logic of the server and the tools. The client's own runs through the Angular builder. */
export default defineConfig({
  test: {
    include: ['server/**/*.spec.ts', 'tools/**/*.spec.ts'],
    environment: 'node',
    pool: 'threads',
    // Each file has its own modules all the same; only what they share of node_modules stays.
    isolate: false,
    // On a busy machine.
    testTimeout: 20_000,
    globalSetup: 'server/test-plant.ts',
  },
});
