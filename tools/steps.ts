import { spawn } from 'node:child_process';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

export interface Outcome {
  passed: boolean;
  output: string;
  seconds: number;
}

/** Ends the command with what went wrong, and not with the places in the code. */
export function fail(reason: unknown): never {
  console.error(reason instanceof Error ? reason.message : reason);
  process.exit(1);
}

/** Runs a program of node_modules on the Node that this process runs on. */
export function runTool(path: string, parameters: string[], env: Record<string, string> = {}): Promise<Outcome> {
  return runProgram(process.execPath, [join(root, 'node_modules', path), ...parameters], env);
}

export function runProgram(program: string, parameters: string[], env: Record<string, string> = {}): Promise<Outcome> {
  const started = Date.now();
  // The installed Node stands first, so that whatever a tool starts runs on it too.
  const path = `${dirname(process.execPath)}:${process.env['PATH'] ?? ''}`;
  const child = spawn(program, parameters, {
    cwd: root,
    env: { ...process.env, PATH: path, NG_CLI_ANALYTICS: 'false', FORCE_COLOR: '0', ...env },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let output = '';
  child.stdout.on('data', (text) => (output += text));
  child.stderr.on('data', (text) => (output += text));
  return new Promise((resolve) => {
    const end = (passed: boolean) => resolve({ passed, output, seconds: (Date.now() - started) / 1000 });
    child.on('error', (reason) => {
      output += reason.message;
      end(false);
    });
    child.on('close', (status) => end(status === 0));
  });
}
