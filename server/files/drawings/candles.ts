/*
 * Draws a candlestick chart as SVG paths, either from given bars or from a market made up from a
 * seed. Made-up bars take the same way through the drawing as real ones. The result also carries
 * the mean line and the price scale, so that callers can place more on the same chart.
 */
import { random } from './random.ts';
import { round } from './svg.ts';

interface Frame {
  left: number;
  top: number;
  width: number;
  height: number;
}

interface Colors {
  up: string;
  down: string;
}

const screen: Colors = { up: '#ff7a72', down: '#45c893' };

export interface Bar {
  open: number;
  close: number;
  high: number;
  low: number;
}

/** A market that moved somehow. `drift` above 0 makes it rise. */
export const candles = (seed: number, count: number, frame: Frame, drift: number, colors = screen, wick = 1.5) =>
  candlesOf(movesOf(seed, count, drift), frame, colors, wick);

/** These candles, their mean as points, and where a price lies in the picture, which has room for `range` as well. */
export function candlesOf(
  bars: readonly Bar[],
  frame: Frame,
  colors = screen,
  wick = 1.5,
  range: Pick<Bar, 'high' | 'low'> = { high: -Infinity, low: Infinity },
) {
  const count = bars.length;
  // The default range of -Infinity and Infinity never wins here, so the bars alone set the scale
  // unless a caller asks for more room.
  const highest = Math.max(range.high, ...bars.map((bar) => bar.high));
  const lowest = Math.min(range.low, ...bars.map((bar) => bar.low));
  // Turned over, as y grows downwards: with prices from 40 to 60 and a height of 330, 60 lies at
  // the top and 50 lies 165 below it.
  const y = (price: number) => round(frame.top + ((highest - price) / (highest - lowest)) * frame.height);
  const step = frame.width / count;
  const body = step * 0.62;
  const paths = { up: '', down: '' };
  const mean = bars.map(({ open, close, high, low }, index) => {
    const x = round(frame.left + (index + 0.5) * step);
    const [top, bottom] = [y(Math.max(open, close)), y(Math.min(open, close))];
    // A bar that closes where it opened counts as up, and its body still gets a height of 1.2 so
    // that it stays visible.
    paths[close >= open ? 'up' : 'down'] +=
      `M${x} ${y(high)}V${y(low)}M${round(x - body / 2)} ${top}h${round(body)}v${round(Math.max(1.2, bottom - top))}h-${round(body)}z`;
    // Mean of up to seven closes, this bar's included; the first six bars have fewer to go by.
    const last = bars.slice(Math.max(0, index - 6), index + 1);
    return { x, y: y(last.reduce((sum, bar) => sum + bar.close, 0) / last.length) };
  });
  const drawn = (path: string, color: string) =>
    `<path d="${path}" fill="${color}" stroke="${color}" stroke-width="${wick}"/>`;
  return {
    bars: drawn(paths.up, colors.up) + drawn(paths.down, colors.down),
    mean,
    meanPath: `M${mean.map((point) => `${point.x} ${point.y}`).join('L')}`,
    close: y(bars.at(-1)?.close ?? 0),
    y,
  };
}

function movesOf(seed: number, count: number, drift: number): Bar[] {
  const draw = random(seed);
  let close = 50;
  return Array.from({ length: count }, () => {
    const open = close;
    // Three draws for each bar, in the order close, high, low; another order would change the
    // chart of every seed. A draw of 0.7 with a drift of 0.05 lifts the close by 0.25 × 9 = 2.25.
    close += (draw() - 0.5 + drift) * 9;
    return { open, close, high: Math.max(open, close) + draw() * 4, low: Math.min(open, close) - draw() * 4 };
  });
}
