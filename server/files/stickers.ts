/*
 * Turns an address such as "/face/sticker-0.png" into a PNG, drawn from SVG pieces on a field of
 * 120 by 120. The drawings are put together as strings when the module loads; a PNG is made only
 * when its address is first asked for, and then kept for as long as the process runs.
 */
import sharp from 'sharp';
import { bird, coin, grey, shutEye } from './bird.ts';
import { fill, line } from './drawings/svg.ts';

/**
 * Has to stand above `stickers`, which uses it while the module loads.
 */
const glasses = `<circle cx="28" cy="12.500" r="4.500" fill="#fff" fill-opacity=".25" stroke="#26334d" stroke-width="1.600"/>${line('M23.500 12L10 9.5', '#26334d', 1.6)}`;

/** In the order of the client's own table: rise, fall, all in, out, stop loss, take profit, review, done for the day. */
const stickers = [
  line('M8 104l26-18 18 8 30-30 26-14', '#d93030', 5) +
    line('M92 46l17 3-5 17', '#d93030', 5) +
    bird(24, 14, { turn: -14 }),
  line('M8 22l24 16 20-6 28 34 28 22', '#0b8a57', 5) +
    line('M92 90l17-1-3-17', '#0b8a57', 5) +
    bird(24, 46, { turn: 20 }),
  bird(30, 4) +
    fill('M20 76h80l-7 36H27z', '#a8663f') +
    [32, 50, 68, 86].map((x) => coin(x, 74)).join('') +
    [41, 59, 77].map((x) => coin(x, 65)).join('') +
    fill('M18 78h84v8H18z', '#8a4f2e'),
  fill('M24 74h72v38H24z', '#d9b98c') +
    fill('M24 74l-14-14h26l12 14zM96 74l14-14H84L72 74z', '#c39d6b') +
    line('M52 92h16', '#a8814f', 4) +
    bird(30, 4),
  bird(14, 44) +
    line('M97 44v68', grey, 5) +
    fill('M89 6h16l12 12v16l-12 12H89L77 34V18z', '#d93030') +
    line('M87 26h20', '#fff', 6),
  bird(14, 40) +
    fill('M82 70c-12 12-15 42 12 42s24-30 12-42z', '#e9ab2e') +
    line('M83 68h22', '#8a5a06', 5) +
    line('M88.500 86l5.500 11 5.500-11', '#8a5a06', 4) +
    line('M94 52V26m-9 9l9-9 9 9', '#d93030', 5),
  bird(24, 8, { worn: glasses }) +
    fill('M10 78c18-6 36-6 50 2 14-8 32-8 50-2v32c-18-6-36-6-50 2-14-8-32-8-50-2z', '#eef1f6') +
    line('M60 80v32', '#b9c2d0', 3) +
    line('M20 90l10-4 10 6 10-8', '#d93030', 3) +
    line('M72 88h26M72 98h18', grey, 3),
  fill('M98 12a18 18 0 1 0 14 28 20 20 0 0 1-14-28z', '#f6cc66') +
    bird(20, 34, { eye: shutEye }) +
    line('M8 104h104', grey, 5) +
    line('M12 24h12l-12 13h12M32 10h8l-8 9h8', '#5b8def', 3.5),
];

/**
 * Holds promises instead of finished buffers, so those who ask while a sticker is being made share
 * the same work. It can't outgrow the list of drawings, as only addresses with a drawing get in.
 */
const made = new Map<string, Promise<Buffer>>();

export function stickerAt(path: string): Promise<Buffer> | undefined {
  const number = /^\/face\/sticker-(\d)\.png$/.exec(path)?.[1];
  // The digit is the place in the list, counted from 0, so moving a drawing changes what its
  // address shows. 8 and 9 match the pattern but have no drawing.
  const drawing = number === undefined ? undefined : stickers[Number(number)];
  if (drawing && !made.has(path)) {
    // Twice as many pixels as units: a line from 52 to 68 runs from pixel 104 to 136.
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120" width="240" height="240">${drawing}</svg>`;
    made.set(path, sharp(Buffer.from(picture)).png({ palette: true }).toBuffer());
  }
  // An address without a drawing was never put in, so this gives undefined for it.
  return made.get(path);
}
