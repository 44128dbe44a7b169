/*
 * Draws three pictures of trading: a price chart with marks, a list of closed orders and a balance
 * curve. The chart and the curve take their points from candles, seeded by the paint's own seed,
 * while prices, texts and bars come from further draws on the paint. Curves live in pixels, and
 * the chart turns heights into prices only for its labels. In each picture the array order is both
 * the paint order and the order of most draws, so moving an entry can change more than what covers
 * what.
 */
import type { ChartKind } from '../../addresses.ts';
import { candles } from '../candles.ts';
import { write } from '../glyphs.ts';
import { box, circle, fill, line, repeat, round } from '../svg.ts';
import { type Paint } from './scene.ts';

/**
 * The dark palette has to stay at index 1, since chart passes looks[1] to pickBy by position.
 */
const looks = [
  {
    ground: '#fbfcfe',
    grid: '#e6eaf1',
    ink: '#5b6476',
    bars: '#c4cddb',
    up: '#e0443f',
    down: '#179a66',
    mark: '#1b61e6',
    mean: '#e8a32c',
  },
  {
    ground: '#131a2a',
    grid: '#222c42',
    ink: '#93a0ba',
    bars: '#33415f',
    up: '#ff6b63',
    down: '#3ec28d',
    mark: '#6f9eff',
    mean: '#f2b84b',
  },
  {
    ground: '#fbf7ee',
    grid: '#ece4d3',
    ink: '#7a705c',
    bars: '#d9cdb4',
    up: '#c9433c',
    down: '#2f8a63',
    mark: '#2f5fb5',
    mean: '#d98f2c',
  },
] as const;
/** What is traded, around which price, and with how many decimals. */
const symbols: Record<ChartKind, readonly [code: string, price: number, decimals: number]> = {
  gold: ['XAUUSD', 4286, 1],
  silver: ['XAGUSD', 51.7, 2],
  oil: ['USOIL', 61.8, 2],
  copper: ['COPPER', 11_820, 0],
  palm: ['PALM', 4040, 0],
  euro: ['EURUSD', 1.1742, 4],
  pound: ['GBPUSD', 1.3388, 4],
  yen: ['USDJPY', 152.62, 2],
  yuan: ['USDCNH', 6.971, 4],
  dollar: ['USDX', 98.4, 2],
  bonds: ['US10Y', 4.128, 3],
  shares: ['SPX500', 7052, 0],
};
/**
 * The choice for a chart without a kind and for the rows of orders.
 */
const traded = [symbols.gold, symbols.euro, symbols.pound, symbols.yen, symbols.oil, symbols.silver];

/** A marked-up chart, as people paste it under their plans. */
export function chart(paint: Paint, kind?: ChartKind): string {
  const { width, height, seed } = paint;
  const look = paint.pickBy(looks, [looks[1]]);
  // Leaves 62 on the right for price labels, and the part below 78 percent of the height for the
  // bars at the foot.
  const [right, floor] = [width - 62, height * 0.78];
  const drift = paint.between(-0.06, 0.07);
  // Gives each candle a slot of about 9 to 15. With a width of 600 and a draw of 12, 538 / 12
  // rounds to 45 candles.
  const count = Math.round(right / paint.between(9, 15));
  // The frame ends at 74 percent of the height, a little above floor: at a height of 400 it runs
  // from 64 to 296, with floor at 312.
  const frame = { left: 12, top: height * 0.16, width: right - 12, height: floor - height * 0.2 };
  const market = candles(seed, count, frame, drift, look, 1.6);
  const color = drift > 0 ? look.up : look.down;
  // Drawn even when a kind is given, so the number of draws before the next ones is the same
  // either way.
  const any = paint.pick(traded);
  const [symbol, usual, decimals] = kind ? symbols[kind] : any;
  const price = usual * paint.between(0.996, 1.004);
  const rows = Math.round(height / 62);
  // The price belongs to the height of the last close, and each pixel above it adds a 20,000th of
  // the usual price. For gold that is about 0.21, so a label 100 pixels higher reads about 21.4
  // more. y grows downwards, hence close minus y.
  const label = (y: number, ink: string) =>
    write((price + (usual * (market.close - y)) / 20_000).toFixed(decimals), width - 8, y - 4.5, 9, ink, true);
  // Marks go beneath the candles and the mean line above them. The box with the last price comes
  // after the grid labels so that it covers any it meets.
  return [
    box(0, 0, width, height, look.ground),
    repeat(rows, (row) => line(`M0 ${round((row + 0.7) * 62)}h${right}`, look.grid, 1.2)),
    repeat(Math.round(right / 110), (at) => line(`M${(at + 1) * 110} 0V${height}`, look.grid, 1.2)),
    repeat(rows, (row) => label((row + 0.7) * 62, look.ink)),
    marksOn(paint, look.mark, frame, market.mean),
    market.bars,
    line(market.meanPath, look.mean, 2.2),
    repeat(count, (at) => {
      // Bars are 6 high plus up to 11 percent of the height, standing 12 above the lower edge. At
      // a height of 400 they reach no higher than about 338, below the candles.
      const tall = 6 + paint.draw() * height * 0.11;
      return box(13 + ((right - 12) / count) * at, height - 12 - tall, ((right - 12) / count) * 0.62, tall, look.bars);
    }),
    line(`M0 ${market.close}h${width}`, color, 1.3, 'stroke-dasharray="3 5"'),
    box(right, market.close - 10, width - right, 20, color),
    label(market.close, '#fff'),
    write(symbol, 14, 14, 13, look.ink),
    write(paint.pick(['15', '60', '240', '1D']), 112, 16, 10, look.ink),
  ].join('');
}

type Point = { x: number; y: number };

/** What the author drew over it. */
function marksOn(
  paint: Paint,
  color: string,
  frame: { left: number; top: number; width: number; height: number },
  mean: Point[],
): string {
  // Maps a share from 0 to 1 to a point of the curve: with 45 points, 0.5 gives index 22. The
  // curve must not be empty, or the coordinates read below would fail.
  const at = (share: number) => mean[Math.floor(share * (mean.length - 1))] as Point;
  // An earlier and a later point, not a lower and a higher one: the shares do not overlap, so low
  // lies to the left.
  const [low, high] = [at(paint.between(0.2, 0.4)), at(paint.between(0.65, 0.9))];
  const y = paint.between(frame.top + frame.height * 0.3, frame.top + frame.height * 0.7);
  const zone =
    box(0, y, frame.left + frame.width, 30, color, 'opacity=".12"') +
    line(
      `M0 ${round(y)}h${frame.left + frame.width}M0 ${round(y + 30)}h${frame.left + frame.width}`,
      color,
      1.3,
      'stroke-dasharray="6 6"',
    );
  // Two parallel lines, 16 below and 22 above the curve's points, which makes a channel 38 high.
  const trend = line(
    `M${low.x} ${round(low.y + 16)}L${high.x} ${round(high.y + 16)}M${low.x} ${round(low.y - 22)}L${high.x} ${round(high.y - 22)}`,
    color,
    2.4,
  );
  const ring = `<ellipse cx="${high.x}" cy="${high.y}" rx="34" ry="25" fill="none" stroke="${color}" stroke-width="3"/>`;
  // The path moves 70 right and 52 up from here, so the tip ends 26 left of and 40 below the
  // ring's centre, just outside the ring.
  const [x, from] = [high.x - 96, high.y + 92];
  const arrow = line(`M${x} ${round(from)}c34 0 60-18 70-52m0 0l-14 8m14-8l6 15`, color, 3.4);
  // Shares of the frame's height, counted from its top: with a top of 64 and a height of 232,
  // 0.382 lies at about 152.6.
  const levels = [0, 0.382, 0.5, 0.618, 1]
    .map((part) =>
      line(
        `M${low.x} ${round(frame.top + part * frame.height)}H${frame.left + frame.width}`,
        color,
        1.2,
        'opacity=".55"',
      ),
    )
    .join('');
  // All pieces are built before one combination is picked, so the draws above are spent whichever
  // is shown.
  return paint.pick([zone + ring + arrow, trend, trend + ring, levels, zone, levels + ring, '']);
}

/** A phone's list of closed orders. */
export function orders(paint: Paint): string {
  const { width, height } = paint;
  // The draw stands first so that it is taken on late pictures too; the other way round, || would
  // skip it and shift all later draws.
  const dark = paint.chance(0.4) || paint.isLate;
  const [ground, card, ink, soft] = dark
    ? ['#10151f', '#1a2130', '#eef1f6', '#8f99aa']
    : ['#f2f3f7', '#ffffff', '#151a26', '#8f99aa'];
  const [up, down] = dark ? ['#ff6b63', '#3ec28d'] : ['#d9362f', '#0d8a56'];
  // Drawn on its own, not summed from the rows below.
  const total = paint.between(-900, 4200);
  const amount = (value: number) => `${value < 0 ? '-' : '+'}${Math.abs(value).toFixed(2)}`;
  // Rounds up so that the list runs off the lower edge: at a height of 400 there are 5 rows, the
  // last from 378 to 436.
  const rows = Math.ceil((height - 118) / 66);
  return [
    box(0, 0, width, height, ground),
    box(0, 0, width, 104, card),
    write(paint.time(), 16, 12, 10, ink),
    box(width - 40, 12, 22, 10, 'none', `rx="3" stroke="${ink}" stroke-width="1.4"`) + box(width - 38, 14, 14, 6, ink),
    write(amount(total), 16, 48, 26, total > 0 ? up : down),
    line(`M16 90h${round(width * 0.3)}`, soft, 3, 'opacity=".5"'),
    repeat(rows, (row) => {
      const y = 114 + row * 66;
      const profit = paint.between(-320, 640);
      const isBuy = paint.chance(0.5);
      const [symbol, usual, decimals] = paint.pick(traded);
      const open = usual * paint.between(0.97, 1.03);
      // Works back from the profit so that prices and amount agree in sign. A profit of 450 moves
      // the close by 0.5 percent, up for a buy and down for a sale.
      const close = open * (1 + (isBuy ? profit : -profit) / 90_000);
      return [
        box(10, y, width - 20, 58, card, 'rx="8"'),
        box(20, y + 13, 15, 15, isBuy ? up : down, 'rx="3" opacity=".16"'),
        fill(isBuy ? `M27.500 ${y + 16.5}l4.500 7h-9z` : `M27.500 ${y + 24.5}l4.500-7h-9z`, isBuy ? up : down),
        write(symbol, 42, y + 15, 11, ink),
        write(`${open.toFixed(decimals)} - ${close.toFixed(decimals)}`, 20, y + 38, 8, soft),
        write(amount(profit), width - 20, y + 22, 13, profit > 0 ? up : down, true),
      ].join('');
    }),
  ].join('');
}

/** A curve of somebody's balance with its best and worst days. */
export function balance(paint: Paint): string {
  const { width, height, seed } = paint;
  const { mean } = candles(
    seed,
    46,
    { left: 22, top: height * 0.34, width: width - 44, height: height * 0.42 },
    paint.between(-0.01, 0.1),
  );
  // Joins the points into one open path, which serves both as the curve and as the upper edge of
  // the shaded area.
  const path = `M${mean.map(({ x, y }) => `${x} ${y}`).join('L')}`;
  const [ground, ink, rules, curve] = paint.isLate
    ? ['#131a2a', '#eef1f6', '#222c42', '#6f9eff']
    : ['#ffffff', '#151a26', '#eceff5', '#1b61e6'];
  // define has to be placed in the picture as well, because shade refers to it.
  const [define, shade] = paint.fade('fill', [curve, ground]);
  const last = mean.at(-1) as Point;
  // One column for each 20 of width: at 600 there are 27, the last ending at 555, inside the
  // margin of 22.
  const columns = Math.floor((width - 44) / 20);
  return [
    define,
    box(0, 0, width, height, ground),
    write(paint.between(12_000, 98_000).toFixed(2), 22, 24, 26, ink),
    write(`+${paint.between(2, 64).toFixed(1)}%`, 22, 62, 13, '#d9362f'),
    repeat(4, (row) => line(`M22 ${round(height * (0.34 + row * 0.14))}H${width - 22}`, rules, 1.4)),
    fill(`${path}V${round(height * 0.78)}H${mean[0]?.x}z`, shade, 'opacity=".22"'),
    line(path, curve, 3),
    circle(last.x, last.y, 5, curve, 'stroke="#fff" stroke-width="2"'),
    repeat(columns, (at) => {
      // Columns stand on or hang from a line at 89 percent of the height. At a height of 400 that
      // is 356: a value of 20 fills 336 to 356, a value of -10 fills 356 to 366.
      const tall = paint.between(-0.5, 1) * height * 0.07;
      return box(
        24 + at * 20,
        height * 0.89 - Math.max(0, tall),
        11,
        Math.abs(tall),
        tall > 0 ? '#e0443f' : '#179a66',
        'rx="2"',
      );
    }),
  ].join('');
}
