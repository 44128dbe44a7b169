import { defineConfig } from 'vitest/config';

/** What still runs when a test's page is gone misses what was global there, or can load nothing more. */
const comesTooLate = / is not defined$|module runner has been closed/;

/** What the Angular builder doesn't set itself. */
export default defineConfig({
  test: {
    // Each file has a page of its own, but not a new browser below it.
    pool: 'vmThreads',
    onUnhandledError: ({ message }) => !comesTooLate.test(message),
  },
});
