import { existsSync, readFileSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.mp4': 'video/mp4',
  '.mov': 'video/quicktime',
  '.webm': 'video/webm',
  '.mp3': 'audio/mpeg',
  '.m4a': 'audio/mp4',
  '.amr': 'audio/amr',
  '.pdf': 'application/pdf',
  '.txt': 'text/plain; charset=utf-8',
};
export const typeOf = (name: string): string => types[extname(name).toLowerCase()] ?? 'application/octet-stream';

/** A broken escape names no file. */
function decoded(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return '\0';
  }
}

/** The file that a path names inside a folder; nothing for what lies outside. */
export function fileIn(folder: string, path: string): string | undefined {
  const root = resolve(folder);
  const file = join(root, decoded(path));
  return file.startsWith(root + sep) && existsSync(file) && statSync(file).isFile() ? file : undefined;
}

/** A name with a hash, or an address with a version, never means anything else. */
const isForEver = (file: string, address = '') => /-[\w-]{8}\.(js|css)$/.test(file) || /[?&]v=\w/.test(address);

/** A file of the built client: packed when the build has a packed copy. */
export function sendFile(request: IncomingMessage, response: ServerResponse, file: string): void {
  const isPacked = String(request.headers['accept-encoding']).includes('br') && existsSync(`${file}.br`);
  response.setHeader('Content-Type', typeOf(file));
  const kept = isForEver(file, request.url) ? 'public, max-age=31536000, immutable' : 'no-cache';
  response.setHeader('Cache-Control', kept);
  if (isPacked) response.setHeader('Content-Encoding', 'br').setHeader('Vary', 'Accept-Encoding');
  const tag = `"${statSync(file).mtimeMs.toString(36)}"`;
  if (request.headers['if-none-match'] === tag) {
    response.writeHead(304).end();
    return;
  }
  response.setHeader('ETag', tag);
  response.end(readFileSync(isPacked ? `${file}.br` : file));
}
