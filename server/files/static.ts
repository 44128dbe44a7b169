/*
 * Tries one source after another for an address, and the first that knows it answers. Fixed
 * addresses come first, then awards, faces and posters, then uploaded files, and drawings last.
 * The result tells the caller whether the response has been taken care of; after false it is still
 * the caller's to answer.
 */
import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { createReadStream } from 'node:fs';
import { extname } from 'node:path';
import { sendAward } from '../achievement/pictures.ts';
import { uploadPath } from '../common/upload.ts';
import { fileIn, typeOf } from '../http/files.ts';
import { drawingAt } from './drawings.ts';
import { sendFace } from './faces.ts';
import { sendPicture } from './pictures.ts';
import { sendPoster } from './posters/send-poster.ts';

/**
 * Uploads with other endings, .gif among them, are streamed as they are stored.
 */
const pictures = new Set(['.png', '.jpg', '.jpeg', '.webp', '.svg']);

/** Socket addresses that the client takes instead of its built-in ones. */
const hostList = (host: string) => ({
  websocket_ah: `http://${host}/main`,
  websocket_news: `http://${host}/news`,
  kline: `http://${host}/kline`,
});

const themeSheet = '/* Colours of a season or an event go here; the client loads this sheet at every start. */\n';

/** What a deployment keeps on its file host: the host list, the theme, drawn pictures and uploads. False for all else. */
export async function sendStatic(
  uploads: string,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  const path = address.pathname;
  // Set before any branch, since headers can't be added once `writeHead` has sent them.
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (path === '/pro-hosts.json') {
    response.writeHead(200, { 'Content-Type': typeOf(path) });
    response.end(JSON.stringify(hostList(request.headers.host ?? 'localhost')));
    return true;
  }
  if (path === '/vantorelle/theme/theme.css') {
    response.writeHead(200, { 'Content-Type': typeOf(path) });
    response.end(themeSheet);
    return true;
  }
  // The order matters: `sendFace` is asked only when `sendAward` has declined, so no two of them
  // answer one request.
  if (sendAward(response, path) || (await sendFace(response, path))) return true;
  if (await sendPoster(uploads, request, response, address)) return true;
  const upload = path.startsWith(uploadPath) ? fileIn(uploads, path.slice(uploadPath.length)) : undefined;
  // An uploaded file wins over a drawing at the same address.
  const drawing = upload ? undefined : drawingAt(path);
  // Compared with undefined because an empty drawing still counts as found. The picture's bytes
  // are passed as a function, so the file is read only when that is called.
  if (drawing !== undefined || (upload && pictures.has(extname(upload)))) {
    await sendPicture(request, response, address, () => (upload ? readFileSync(upload) : Buffer.from(drawing ?? '')));
  } else if (upload) {
    response.writeHead(200, { 'Content-Type': typeOf(upload) });
    // Piped in pieces, so a long film needn't fit into memory at once.
    createReadStream(upload).pipe(response);
  } else {
    return false;
  }
  return true;
}
