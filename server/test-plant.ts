import type { TestProject } from 'vitest/node';
import { openDatabase } from './open.ts';

export const testTime = 1_800_000_000;

declare module 'vitest' {
  interface ProvidedContext {
    /** The demo world at `testTime`. */
    planted: Uint8Array;
  }
}

/** Before all tests: plants the world of which each of them gets a copy. */
export default async function plant(project: TestProject): Promise<void> {
  const db = await openDatabase(':memory:', testTime);
  project.provide('planted', db.image());
  db.close();
}
