import type { IncomingMessage, ServerResponse } from 'node:http';
import sharp from 'sharp';
import { codePicture } from './codes.ts';
import { samplesOf } from './samples.ts';
import { userCard } from './user-card.ts';

/** The code that leads to the client, or with `to` to one of its pages. */
const downloadCode = '/vantorelle/download/code.png';

function pictureAt(uploads: string, { pathname, searchParams }: URL, server: string): string | undefined {
  if (pathname !== downloadCode) return userCard(uploads, pathname, server);
  const page = searchParams.get('to');
  return codePicture(page ? `${server}/#/${page}` : `${server}/`);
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
  const picture = pictureAt(uploads, address, server);
  if (!picture) return false;
  const content = await sharp(Buffer.from(picture)).png({ palette: true }).toBuffer();
  response.writeHead(200, { 'Content-Type': 'image/png', 'Cache-Control': 'no-cache' }).end(content);
  return true;
}
