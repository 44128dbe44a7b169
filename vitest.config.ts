import { defineConfig } from 'vitest/config';

/** Logic of the server and the tools. The client's own runs through the Angular builder. */
export default defineConfig({
  test: {
    include: ['server/**/*.spec.ts', 'tools/**/*.spec.ts'],
    environment: 'node',
    // On a busy machine.
    testTimeout: 20_000,
    globalSetup: 'server/test-plant.ts',
  },
});
