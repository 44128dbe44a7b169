import { defineConfig } from 'vitest/config';

/** What the Angular builder doesn't set itself: each file has a page of its own, but not a new browser below it. */
export default defineConfig({ test: { pool: 'vmThreads' } });
