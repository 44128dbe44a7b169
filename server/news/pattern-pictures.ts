/*
 * Draws the chart of a pattern when its path is asked for. The number in the path is enough to
 * work the pattern out again, and its bars, level lines and labels are joined into one SVG drawing
 * in the size that the path names.
 */
import type { LevelType } from '../../contract/news/autochartist.ts';
import { candlesOf } from '../files/drawings/candles.ts';
import { write } from '../files/drawings/glyphs.ts';
import { box, line, picture, repeat, round } from '../files/drawings/svg.ts';
import { patternOf } from './patterns.ts';

const ink = '#5b6476';
const colors: Record<LevelType, string> = {
  RESISTANCE: '#8b94a6',
  TARGET: '#1b61e6',
  ENTRY: '#e8a32c',
  STOP: '#8b94a6',
  SUPPORT: '#8b94a6',
};

/** "…/500012-686x458.png" is the chart of a pattern with its levels, "240x160" a small one with the target alone. */
export function patternAt(path: string): string | undefined {
  // Six digits last for about 39 years of patterns, counted from 500000 at one every 41 minutes.
  // The extension is matched but has no influence on the drawing.
  const [, number = '', size = ''] =
    /^\/vantorelle\/upload\/patterns\/(\d{6})-(686x458|240x160)\.\w{3,4}$/.exec(path) ?? [];
  if (!number) return undefined;
  const [width = 0, height = 0] = size.split('x').map(Number);
  return picture(width, height, drawn(Number(number), width, height), 2);
}

function drawn(number: number, width: number, height: number): string {
  const { symbol, digits, chart, levels } = patternOf(number);
  // The path admits widths of 686 and 240 only, so 400 merely tells them apart.
  const isLarge = width > 400;
  const prices = Object.values(levels);
  const frame = { left: 8, top: height * 0.08, width: width * (isLarge ? 0.84 : 0.94), height: height * 0.84 };
  // The picture has room for the target, too.
  const room = { high: Math.max(...prices), low: Math.min(...prices) };
  // The level lines below take their height from this same scale, which keeps them in line with
  // the bars.
  const market = candlesOf(chart, frame, { up: '#e0443f', down: '#179a66' }, isLarge ? 1.6 : 1, room);
  const shown = Object.entries(levels).filter(([type]) => isLarge || type === 'TARGET');
  return [
    box(0, 0, width, height, '#fbfcfe'),
    repeat(5, (row) => line(`M0 ${round((height / 5) * (row + 0.5))}H${width}`, '#e6eaf1', 1)),
    market.bars,
    shown
      .map(([type, level]) => {
        const color = colors[type as LevelType];
        const y = market.y(level);
        return (
          line(`M8 ${y}H${round(frame.left + frame.width)}`, color, isLarge ? 1.6 : 1.2, 'stroke-dasharray="6 5"') +
          (isLarge ? write(level.toFixed(digits), width - 8, y - 5, 10, color, true) : '')
        );
      })
      .join(''),
    isLarge ? write(symbol, 14, 12, 13, ink) : '',
  ].join('');
}
