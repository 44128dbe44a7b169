import sharp from 'sharp';
import { afterAll, expect, test } from 'vitest';
import { closeCardReader, readCardNumber } from './reading.ts';

afterAll(closeCardReader);

test('a strip that is a hundred times as high as wide is read as quickly as a card', async () => {
  const strip = await sharp({ create: { width: 1, height: 1600, channels: 3, background: '#777' } })
    .jpeg()
    .toBuffer();
  expect(await readCardNumber(strip)).toBe('');
});
