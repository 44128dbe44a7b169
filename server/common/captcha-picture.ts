import { randomInt } from 'node:crypto';
import sharp from 'sharp';
import { picturesInTurns } from '../files/turns.ts';

/** Points of the picture; it is shown at half this size. */
export const picture = { width: 640, height: 280, piece: 98 };

const palettes = [
  { sky: '#cfe0fb', sun: '#ffffff', hills: ['#a9c2ef', '#7096dc', '#4872c6'], line: '#1b61e6' },
  { sky: '#d9efe6', sun: '#ffffff', hills: ['#a5d6c1', '#5fb392', '#2c8562'], line: '#0b7a4e' },
  { sky: '#fdebd0', sun: '#fff8ea', hills: ['#f0c896', '#d9a15d', '#a8713a'], line: '#8a5a06' },
  { sky: '#dedff2', sun: '#f7f7ff', hills: ['#b4b6dc', '#8386c0', '#555a9c'], line: '#3d4390' },
];

/** A square with a knob at its top and at its right side. */
const pieceShape = (left: number, top: number) =>
  `M${left} ${top + 14}h28a14 14 0 1 1 28 0h28v28a14 14 0 1 1 0 28v28h-84z`;

/** A line of hills from edge to edge, like a price that wanders. */
function ridge(level: number, height: number): string {
  const points = Array.from({ length: 17 }, (_, index) => `${index * 40} ${level - randomInt(height)}`);
  return `M${points.join('L')}`;
}

function landscape(): string {
  const palette = palettes[randomInt(palettes.length)] ?? palettes[0]!;
  const closed = `L${picture.width} ${picture.height}L0 ${picture.height}z`;
  const hills = palette.hills.map((colour, index) => {
    const line = ridge(150 + index * 48, 64 - index * 12);
    const edge = index ? '' : `<path d="${line}" fill="none" stroke="${palette.line}" stroke-width="4"/>`;
    return `<path d="${line}${closed}" fill="${colour}"/>${edge}`;
  });
  return `<path d="M0 0h${picture.width}v${picture.height}H0z" fill="${palette.sky}"/>
    <circle cx="${randomInt(60, 580)}" cy="${randomInt(40, 80)}" r="30" fill="${palette.sun}"/>${hills.join('')}`;
}

async function drawn(width: number, height: number, viewBox: string, shapes: string): Promise<string> {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}">${shapes}</svg>`;
  const image = await picturesInTurns(() => sharp(Buffer.from(svg)).webp({ quality: 82 }).toBuffer());
  return `data:image/webp;base64,${image.toString('base64')}`;
}

/** A landscape with a gap at this place, and the piece that was cut out of it. */
export async function drawPuzzle(left: number, top: number): Promise<{ picture: string; piece: string }> {
  const scene = landscape();
  const { width, height, piece } = picture;
  const shape = pieceShape(left, top);
  const edge = `<path d="${shape}" fill="none" stroke="#fff" stroke-width="3"/>`;
  const gap = `<path d="${shape}" fill="#0b0d11" fill-opacity=".5"/>${edge}`;
  const cut = `<clipPath id="cut"><path d="${shape}"/></clipPath><g clip-path="url(#cut)">${scene}</g>${edge}`;
  const [whole, part] = await Promise.all([
    drawn(width, height, `0 0 ${width} ${height}`, scene + gap),
    drawn(piece, piece, `${left} ${top} ${piece} ${piece}`, cut),
  ]);
  return { picture: whole, piece: part };
}
