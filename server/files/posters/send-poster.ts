import type { IncomingMessage, ServerResponse } from 'node:http';
import sharp from 'sharp';
import { Shelf } from '../shelf.ts';
import { picturesInTurns } from '../turns.ts';
import { codePicture } from './codes.ts';
import { samplesOf } from './samples.ts';
import { type Poster, userCard } from './user-card.ts';

/** The code that leads to the client, or with `to` to one of its pages. */
const downloadCode = '/vantorelle/download/code.png';
/** Letters of a page's address: no camera reads a code with more. */
const longestPage = 500;
const shelf = new Shelf(24 * 1024 * 1024, picturesInTurns);

function pictureAt(uploads: string, { pathname, searchParams }: URL, server: string): Poster | undefined {
  if (pathname !== downloadCode) return userCard(uploads, pathname, server);
  const page = searchParams.get('to') ?? '';
  const name = page ? `${server}/#/${page}` : `${server}/`;
  return page.length > longestPage ? undefined : { name, draw: () => codePicture(name) };
}

/** What posters and cards load from the file host. False for all else. */
export async function sendPoster(
  uploads: string,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  const server = `http://${request.headers.host ?? 'localhost'}`;
  if (address.pathname === '/vantorelle/share-samples.json') {
    response
      .writeHead(200, { 'Content-Type': 'application/json; charset=utf-8' })
      .end(JSON.stringify(samplesOf(server)));
    return true;
  }
  const poster = pictureAt(uploads, address, server);
  if (!poster) return false;
  const drawn = () => sharp(Buffer.from(poster.draw())).png({ palette: true }).toBuffer();
  const content = await shelf.get(poster.name, drawn);
  response.writeHead(200, { 'Content-Type': 'image/png', 'Cache-Control': 'no-cache' }).end(content);
  return true;
}
