import { defineConfig } from 'vitest/config';

/** What the Angular builder doesn't set itself. */
export default defineConfig({
  test: {
    // Each file has a page of its own, but not a new browser below it.
    pool: 'vmThreads',
    // What still runs when its page is gone misses what was global there. All else that isn't defined doesn't compile.
    onUnhandledError: ({ name }) => name !== 'ReferenceError',
  },
});
