export interface Drawing {
  /** The longest side in pixels, or each side of a square. */
  side: number;
  /** So much of the shorter side stays, where there is as much: a long screenshot would become a thread. */
  across?: number;
  /** Shows the middle, and fills the square. */
  isSquare?: boolean;
  quality: number;
}

const forTile: Drawing = { side: 210, isSquare: true, quality: 0.8 };
/** More than any phone shows. */
const forReaders: Drawing = { side: 2048, across: 1080, quality: 0.85 };
/** The small print of an identity card, photographed on a table. */
const forClerks: Drawing = { side: 3072, quality: 0.92 };

/** What weighs less leaves as it is. */
const light = 300 * 1024;
/** Marks in the first bytes of pictures that move: drawn anew, they would stand still. */
const moving = /^GIF8|ANIM|acTL/;

let last: Promise<unknown> = Promise.resolve();

/** A picture for a tile, as a data address that fits into the storage; "" for what no browser can draw. */
export async function smallPreview(file: Blob): Promise<string> {
  const picture = await drawn(file, forTile);
  return picture ? addressOf(picture) : '';
}

/**
 * A photo as it should leave: a phone makes 4 MB of it, and no reader sees more than a tenth of them. `isCard` keeps small
 * print readable. All else, and what can't be drawn here, stays as it is.
 */
export async function lighterPicture(file: File, isCard = false): Promise<File> {
  if (!file.type.startsWith('image/') || file.size <= light) return file;
  if (moving.test(await file.slice(0, 4096).text())) return file;
  const picture = await drawn(file, isCard ? forClerks : forReaders);
  if (!picture || picture.size >= file.size) return file;
  return new File([picture], `${file.name.replace(/\.\w+$/, '')}.${picture.type.slice(6)}`, { type: picture.type });
}

/** One after the other: each open photo takes 50 MB and more. */
function drawn(file: Blob, drawing: Drawing): Promise<Blob | undefined> {
  const next = last.then(() => inWorker(file, drawing));
  last = next;
  return next;
}

async function inWorker(file: Blob, drawing: Drawing): Promise<Blob | undefined> {
  if (!('Worker' in window)) return undefined;
  const worker = new Worker(new URL('./smaller-picture.worker', import.meta.url), { type: 'module' });
  const picture = await new Promise<Blob | undefined>((resolve) => {
    worker.onmessage = ({ data }: MessageEvent<Blob | undefined>) => resolve(data);
    worker.onerror = () => resolve(undefined);
    worker.postMessage({ file, drawing });
  });
  worker.terminate();
  return picture;
}

const addressOf = (picture: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(picture);
  });
