import type { ChartMark } from '../../../components/market-chart/chart-datafeed';

const hour = 3_600_000;

/** Trades to try the marks with: `time` is in milliseconds. */
export const bsAll = [
  { id: '1', time: Date.now() - 9 * hour, bs: '买' },
  { id: '2', time: Date.now() - 4 * hour, bs: '卖' },
];

/** How trades stand on a chart: what was bought is green there. */
export const marksOf = (trades: typeof bsAll): ChartMark[] =>
  trades.map(({ id, time, bs }) => ({
    id,
    time: time / 1000,
    color: { background: bs === '买' ? '#4caf50' : '#ff4545' },
    text: bs,
    label: bs,
    labelFontColor: '#fff',
    minSize: 20,
  }));
