import type { IncomingMessage, ServerResponse } from 'node:http';
import { processed, stepsOf } from './process.ts';
import { Shelf } from './shelf.ts';
import { picturesInTurns } from './turns.ts';

const shelf = new Shelf(96 * 1024 * 1024, picturesInTurns);
const longestProcess = 300;

/** Browsers that know WebP get it whatever the address ends with. */
function formOf(request: IncomingMessage, { pathname }: URL): 'webp' | 'jpeg' | 'png' {
  if (String(request.headers.accept).includes('image/webp')) return 'webp';
  return /\.jpe?g$/i.test(pathname) ? 'jpeg' : 'png';
}

/** Charts are small without any loss, and what is drawn from them later stays small, too. */
const qualityOf = ({ pathname }: URL) => (pathname.includes('/patterns/') ? { lossless: true } : { quality: 82 });

/**
 * Sends a picture as its address asks: `x-oss-process` really resizes and crops, or every feed would load full photos.
 * What can't be read as a picture is not found.
 */
export async function sendPicture(
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
  load: () => Buffer | Promise<Buffer>,
): Promise<void> {
  const process = (address.searchParams.get('x-oss-process') ?? '').slice(0, longestProcess);
  const form = formOf(request, address);
  const make = async () => {
    const picture = await processed(await load(), process);
    return picture.toFormat(form, form === 'png' ? {} : qualityOf(address)).toBuffer();
  };
  const name = [form, address.pathname, ...stepsOf(process)].join(' ');
  const picture = await shelf.get(name, make).catch(() => undefined);
  if (!picture) {
    response.writeHead(404).end();
    return;
  }
  response.writeHead(200, {
    'Content-Type': `image/${form}`,
    'Content-Length': picture.length,
    'Cache-Control': 'public, max-age=604800',
    Vary: 'Accept',
  });
  response.end(picture);
}
