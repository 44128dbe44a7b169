import { readFileSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { stripTypeScriptTypes } from 'node:module';
import { fileURLToPath } from 'node:url';

/** Serves a script of a page that this server plays, from its source beside this file. */
export function sendScript(response: ServerResponse, name: string): true {
  const source = readFileSync(fileURLToPath(new URL(name, import.meta.url)), 'utf8');
  response.writeHead(200, { 'Content-Type': 'text/javascript; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(stripTypeScriptTypes(source));
  return true;
}
