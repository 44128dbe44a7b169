/*
 * Tries one source after another until one of them answers: two fixed documents, then award
 * pictures, faces and posters, then things made on request, and last the files in the uploads
 * folder. A true ends the search, since the response is then taken; the next source is asked only
 * after a false. A still of a video is asked for by a query on the video's own address, which both
 * sendDrawn and sendUpload read through stillAt.
 */
import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { sendAward } from '../base/rewards/award-pictures.ts';
import { uploadPath } from '../base/uploads.ts';
import { sceneAddress } from '../files/addresses.ts';
import { drawingAt } from '../files/drawings.ts';
import { sendFace } from '../files/faces.ts';
import { mediaFile, mediaOf, sendMedia } from '../files/media.ts';
import { sendPicture } from '../files/pictures.ts';
import { sendPoster } from '../files/posters/send-poster.ts';
import { fileIn, typeOf } from '../files/send.ts';
import { soundAt } from '../files/sounds.ts';
import { filmAt, stillOf } from '../files/video/films.ts';
import { patternAt } from '../news/pattern-pictures.ts';

const pictures = new Set(['.png', '.jpg', '.jpeg', '.webp', '.svg']);

/** Socket addresses that the client takes instead of its built-in ones. */
const hostList = (host: string) => ({
  websocket_ah: `http://${host}/main`,
  websocket_news: `http://${host}/news`,
  kline: `http://${host}/kline`,
});

const videoCover = drawingAt(sceneAddress('hall', 1, 'wide')) ?? '';
const themeSheet = '/* Colours of a season or an event go here; the client loads this sheet at every start. */\n';

/** What a deployment keeps on its file host: the host list, the theme, drawn pictures and uploads. False for all else. */
export async function sendStatic(
  uploads: string,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  const path = address.pathname;
  // Set before the address is known to be one of these, so it stays on the response even when the
  // result is false.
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
  if (sendAward(response, path) || (await sendFace(response, path))) return true;
  if (await sendPoster(uploads, request, response, address)) return true;
  return (await sendDrawn(request, response, address)) || (await sendUpload(uploads, request, response, address));
}

/** "video/snapshot,t_10000,m_fast" asks for the still of a video at ten seconds. */
export const stillAt = ({ searchParams }: URL): number | undefined => {
  // At most eight digits are read, as milliseconds: "t_10000" gives 10000. "t_0" gives 0, which is
  // a valid moment, so callers must compare with undefined and not test for truth.
  const [, at] = /^video\/snapshot,t_(\d{1,8})/.exec(searchParams.get('x-oss-process') ?? '') ?? [];
  return at === undefined ? undefined : Number(at);
};

/** Pictures, films and sounds that are made when they are asked for. */
async function sendDrawn(request: IncomingMessage, response: ServerResponse, address: URL): Promise<boolean> {
  const film = filmAt(address.pathname);
  const still = stillAt(address);
  // What filmAt returns is a function that makes the film; it isn't called here when a still is
  // wanted.
  if (film && still === undefined) {
    sendMedia(request, response, mediaOf(await film(), 'video/mp4'));
    return true;
  }
  const sound = soundAt(address.pathname);
  if (sound) {
    sendMedia(request, response, mediaOf(sound, 'audio/wav'));
    return true;
  }
  // A film gets this far only with a still asked for, so the 0 merely satisfies the type.
  const drawing = film
    ? stillOf(address.pathname, still ?? 0)
    : (drawingAt(address.pathname) ?? patternAt(address.pathname));
  if (drawing === undefined) return false;
  await sendPicture(request, response, address, () => Buffer.from(drawing));
  return true;
}

async function sendUpload(
  uploads: string,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  const path = address.pathname;
  const file = path.startsWith(uploadPath) ? fileIn(uploads, path.slice(uploadPath.length)) : undefined;
  if (!file) return false;
  // Pictures are tested first, so a snapshot query on an uploaded picture still gives that picture
  // and not the cover.
  if (pictures.has(extname(file))) await sendPicture(request, response, address, () => readFileSync(file));
  // There is nothing here that opens people's videos: their stills show a lesson.
  else if (stillAt(address) !== undefined) await sendPicture(request, response, address, () => Buffer.from(videoCover));
  else sendMedia(request, response, mediaFile(file));
  return true;
}
