/*
 * Asks a fresh demo world for release notes: a version without notes of its own falls back to the
 * newest released ones.
 */
import { expect, test } from 'vitest';
import { testWorld } from '../test-world.ts';

test.each([
  ['', '2.9.5'],
  ['1.0.0', '2.9.5'],
  ['2.9.0', '2.9.0'],
  // Announced, and only shown to who asks for it.
  ['3.0.0', '3.0.0'],
])('asked for the notes of "%s", the server gives those of %s', async (version, shown) => {
  const notes = await testWorld().ask(0, 'sys/version/search_current_version', { version, platform: 'ios' });
  expect(notes.version).toBe(shown);
  expect(notes.description).toContain('<li>');
});
