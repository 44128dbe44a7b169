import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import sharp from 'sharp';
import type { Worker } from 'tesseract.js';
import { picturesInTurns, turnsOf } from '../../files/turns.ts';
import { isCardNumber } from './card-number.ts';

/** Pixels across a card, by which its figures are read best. A narrow strip is no card, and would become endlessly high. */
const frame = { width: 1500, height: 1500, fit: 'inside' } as const;
/** Milliseconds. A card takes one or two seconds. */
const patience = 15_000;
let reader: Promise<Worker> | undefined;
/** It reads one after the other. */
const inTurns = turnsOf(1);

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
  const grey = sharp(photo).autoOrient().resize(frame).greyscale();
  // Light figures on a dark card are read as dark ones.
  for (const view of [grey.clone(), grey.clone().negate({ alpha: false })]) {
    const picture = await picturesInTurns(() => view.png({ compressionLevel: 1 }).toBuffer());
    const text = await inTurns(() => textOf(picture));
    if (text === undefined) return '';
    const number = numberIn(text);
    if (number) return number;
  }
  return '';
}

/** Undefined when it takes so long that it's no card: a page full of words would keep everybody else's waiting for minutes. */
async function textOf(picture: Buffer): Promise<string | undefined> {
  reader ??= openReader();
  const worker = await reader.catch((reason: unknown) => {
    reader = undefined;
    throw reason;
  });
  const given = new AbortController();
  const text = await Promise.race([
    worker.recognize(picture).then(({ data }) => data.text),
    setTimeout(patience, undefined, given),
  ]).finally(() => given.abort());
  if (text === undefined) await closeCardReader();
  return text;
}

/** For a server that stops. The next photo opens another one. */
export async function closeCardReader(): Promise<void> {
  const worker = await reader?.catch(() => undefined);
  reader = undefined;
  await worker?.terminate();
}
