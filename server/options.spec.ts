/*
 * Runs readOptions with a made-up command line and environment and looks at what it prints. A row
 * gives the typed words, what npm kept for itself, and a piece of the expected answer.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { readOptions, serverOptions } from './options.ts';

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllEnvs();
});

it.each([
  ['--port 4201', {}, '4201'],
  ['--prot 4201', {}, "Unknown option '--prot'"],
  ['--help', {}, '--host'],
  // npm start --port 4201
  ['4201', { npm_config_port: 'true' }, 'npm start -- --port 4201'],
  // npm start --fresh --port=4201
  ['', { npm_config_port: '4201', npm_config_fresh: 'true' }, 'npm start -- --port 4201 --fresh'],
])('answers "%s" with %j after npm start by "%s"', (words, kept, answer) => {
  for (const [name, value] of Object.entries({ TYPED_COMMAND: 'npm start --', ...kept })) vi.stubEnv(name, value);
  vi.spyOn(process, 'argv', 'get').mockReturnValue(['node', 'start.ts', ...words.split(' ').filter(Boolean)]);
  // The real exit would end the test run. A mock that returned would let readOptions go on after
  // its end, so it throws.
  vi.spyOn(process, 'exit').mockImplementation((status) => {
    throw new Error(`ends with ${status}`);
  });
  const said = vi.spyOn(console, 'log').mockReturnValue();
  try {
    // A port that was read goes to the same mock as the error texts, so one check at the end
    // serves all rows.
    said(readOptions(serverOptions).values.port);
  } catch (end) {
    expect(String(end)).toContain(words === '--help' ? 'ends with 0' : 'ends with 1');
  }
  expect(said.mock.calls.join()).toContain(answer);
});
