import type { KlineBar } from '../../../../contract/trade/kline';
import { formatDate } from '../../utils/dates';
import { Card } from '../snapshots/card';
import type { Paper } from '../share/paper';
import { changeSince, marketSource } from './markets';

/** What an author shows of one market today. */
export interface MarketCard {
  symbol: string;
  periodType: number;
  name: string;
  date: string;
  price: string;
  changeVal: string;
  changeRate: string;
  changeType: 'increase' | 'decrease';
  /** The newest bar. */
  nowK?: KlineBar;
  /** The day before. */
  oldK?: KlineBar;
  /** The picture of its line. */
  canvasbase?: string;
}

/** Until both bars are there. The first values are nobody's price, and are never shown. */
const start = {
  periodType: 60,
  date: '更新于 01-12 14:30:30',
  price: '1829.08',
  changeVal: '0',
  changeRate: '+0.69%',
  changeType: 'increase',
} as const;
export const marketCard = (symbol: string, name: string): MarketCard => ({ ...start, symbol, name });

export const isComputed = ({ nowK, oldK, canvasbase }: MarketCard): boolean =>
  !!(nowK && oldK && canvasbase !== undefined);

/** The card after another bar has come. `comeFrom` stands before the time. */
export function computed(card: MarketCard, comeFrom: string): MarketCard {
  const { nowK, oldK } = card;
  if (!nowK || !oldK) return card;
  const date = comeFrom + formatDate(new Date(), 'yyyy-MM-dd hh:mm');
  return { ...card, price: String(nowK.close), date, ...changeSince(Number(nowK.close), Number(oldK.close)) };
}

const blue = (opacity: number) => `rgba(0,140,246,${opacity})`;

/** Draws how a market has gone: one value to a pixel, the newest ones alone, which the last one only scales. */
export function drawKline(canvas: HTMLCanvasElement, bars: readonly KlineBar[], width: number): string {
  canvas.width = width * devicePixelRatio;
  canvas.height = 82 * devicePixelRatio;
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  const values = bars
    .slice(0, Math.floor(canvas.width))
    .map(({ open }) => Number(open))
    .reverse();
  const [min, max] = [Math.min(...values), Math.max(...values)];
  if (max === min) return canvas.toDataURL('image/png', 1);
  const { height } = canvas;
  const heightOf = (value: number) => Math.floor(((value - min) / (max - min)) * height * 100) / 100;
  context.strokeStyle = '#008CF6';
  context.lineWidth = 1;
  context.lineCap = 'round';
  context.beginPath();
  const drawn = values.slice(0, -1);
  drawn.forEach((value, x) => context.lineTo(x, height - heightOf(value)));
  context.stroke();
  context.lineTo(drawn.length - 1, height);
  context.lineTo(0, height);
  const fading = context.createLinearGradient(0, 0, 0, height);
  for (const [place, opacity] of [
    [0, 0.2],
    [0.3, 0.2],
    [0.8, 0.1],
    [1, 0],
  ] as const)
    fading.addColorStop(place, blue(opacity));
  context.fillStyle = fading;
  context.fill();
  return canvas.toDataURL('image/png', 1);
}

/** The picture of the markets for an article. */
export async function marketsCard(markets: readonly MarketCard[]): Promise<Paper> {
  const lines = await Promise.all(
    markets.map(async ({ canvasbase = '' }) => {
      const picture = new Image();
      picture.src = canvasbase;
      await picture.decode();
      return picture;
    }),
  );
  return Card.draw((card) => {
    const right = Card.width - 24;
    markets.forEach(({ name, price, changeVal, changeRate, changeType, date }, index) => {
      const line = lines[index];
      const colour = changeType === 'increase' ? 'rise' : 'fall';
      card.skip(24);
      card.line(
        44,
        { text: name, x: 24, ink: card.large() },
        { text: price, x: right, ink: { ...card.large(colour), size: 34, weight: 600, align: 'right' } },
      );
      card.line(
        40,
        { text: date, x: 24, ink: card.small() },
        { text: `${changeVal}  ${changeRate}`, x: right, ink: { ...card.small(colour), align: 'right' } },
      );
      card.skip(8);
      if (line) card.picture(line, 24, Card.width - 48, 164);
    });
    card.caption(marketSource);
    card.skip(12);
  });
}
