import type { IncomingMessage, ServerResponse } from 'node:http';
import sharp, { type Sharp } from 'sharp';

/** Pictures made so far, by address and form; the oldest give way. */
const made = new Map<string, Buffer>();
const kept = 2000;

/** "resize,limit_0,m_fill,w_120,h_120" as numbers by their letters. */
const numbersOf = (step: string) =>
  Object.fromEntries<number | undefined>(
    [...step.matchAll(/,(\w)_(\d+)/g)].map(([, name = '', value]) => [name, Math.min(Number(value), 4096)]),
  );

async function processed(source: Buffer, process: string): Promise<Sharp> {
  let picture = sharp(source, { density: 144, animated: false });
  for (const step of process.replace(/^image\//, '').split('/')) {
    const { w, h, q } = numbersOf(step);
    if (step.startsWith('resize') && (w || h)) {
      picture = picture.resize(w ?? null, h ?? null, { fit: 'cover' });
    } else if (step.startsWith('crop') && w && h) {
      const { width, height } = await picture.metadata();
      const [cropWidth, cropHeight] = [Math.min(w, width), Math.min(h, height)];
      const [left, top] = [Math.floor((width - cropWidth) / 2), Math.floor((height - cropHeight) / 2)];
      picture = picture.extract({ left, top, width: cropWidth, height: cropHeight });
    } else if (step.startsWith('quality') && q) {
      picture = picture.webp({ quality: Math.min(q, 82) });
    }
  }
  return picture;
}

/**
 * Sends a picture as its address asks: `x-oss-process` really resizes and crops, or every feed would load full photos.
 * Browsers that know WebP get it whatever the address ends with.
 */
export async function sendPicture(
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
  load: () => Buffer | Promise<Buffer>,
): Promise<void> {
  const process = address.searchParams.get('x-oss-process') ?? '';
  const form = String(request.headers.accept).includes('image/webp') ? 'webp' : 'png';
  const key = `${address.pathname} ${process} ${form}`;
  let picture = made.get(key);
  if (!picture) {
    const drawn = await processed(await load(), process);
    picture = await (form === 'webp' ? drawn.webp({ quality: 82 }) : drawn.png()).toBuffer();
    made.set(key, picture);
    if (made.size > kept) made.delete(made.keys().next().value as string);
  }
  response.writeHead(200, {
    'Content-Type': `image/${form}`,
    'Cache-Control': 'public, max-age=604800',
    Vary: 'Accept',
  });
  response.end(picture);
}
