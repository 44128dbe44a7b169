import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import type { Worker } from 'tesseract.js';
import { isCardNumber } from './card-number.ts';

/** Pixels across a card, by which its figures are read best. */
const width = 1500;
let reader: Promise<Worker> | undefined;

/** Loaded with the first photo. Without these settings it would ask the network, and write into the project's folder. */
async function openReader(): Promise<Worker> {
  const { createWorker, PSM } = await import('tesseract.js');
  const language = dirname(createRequire(import.meta.url).resolve('@tesseract.js-data/eng/package.json'));
  const worker = await createWorker('eng', 1, {
    langPath: join(language, '4.0.0_best_int'),
    cacheMethod: 'none',
    // Without it a picture that can't be read ends the server.
    errorHandler: () => undefined,
  });
  await worker.setParameters({ tessedit_char_whitelist: '0123456789 ', tessedit_pageseg_mode: PSM.SPARSE_TEXT });
  return worker;
}

const numberIn = (text: string): string =>
  text
    .split('\n')
    .map((line) => line.replace(/\D/g, ''))
    .find(isCardNumber) ?? '';

/** The number on the photo of a card; "" when no line of it has a right check digit. */
export async function readCardNumber(photo: Buffer): Promise<string> {
  reader ??= openReader();
  const worker = await reader.catch((reason: unknown) => {
    reader = undefined;
    throw reason;
  });
  const grey = sharp(photo).autoOrient().resize({ width }).greyscale();
  // Light figures on a dark card are read as dark ones.
  for (const view of [grey.clone(), grey.clone().negate({ alpha: false })]) {
    const { data } = await worker.recognize(await view.png({ compressionLevel: 1 }).toBuffer());
    const number = numberIn(data.text);
    if (number) return number;
  }
  return '';
}

/** For a server that stops. */
export async function closeCardReader(): Promise<void> {
  const worker = await reader?.catch(() => undefined);
  reader = undefined;
  await worker?.terminate();
}
