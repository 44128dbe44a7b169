import type { DataLoaderGetBarsParams, KLineData } from 'klinecharts';
import { of, throwError } from 'rxjs';
import { ChartDatafeed, periodOf } from './chart-datafeed';

const hour = 3600;
const bar = (time: number) => ({ time, open: 1, high: 3, low: 1, close: 2, volume: 5 });
const history = { symbol: 'LLG', periodType: 60, data: [bar(3 * hour), bar(2 * hour), bar(hour)] };

function ask(type: DataLoaderGetBarsParams['type'], timestamp: number | null, answer = of(history)) {
  const begun: boolean[] = [];
  const source = { getKline: () => answer, nowKline: () => of(), getMarks: () => [] };
  const answers: [times: number[], more: unknown][] = [];
  void new ChartDatafeed(source, (isThere) => begun.push(isThere)).getBars({
    type,
    timestamp,
    period: periodOf('60'),
    symbol: { ticker: 'LLG', pricePrecision: 2, volumePrecision: 0 },
    callback: (bars: KLineData[], more: unknown) =>
      answers.push([bars.map((one) => one.timestamp / 1000 / hour), more]),
  });
  return { answers, begun };
}

it('hands the bars on from the oldest, and says that the history has ended when it repeats itself', () => {
  expect(ask('init', null)).toEqual({ answers: [[[1, 2, 3], { forward: true, backward: false }]], begun: [true] });
  expect(ask('forward', 2 * hour * 1000).answers).toEqual([[[1], { forward: true, backward: false }]]);
  expect(ask('forward', hour * 1000).answers).toEqual([[[], { forward: false, backward: false }]]);
});

it('says that there is no chart when the first bars get lost', () => {
  expect(
    ask(
      'init',
      null,
      throwError(() => new Error('offline')),
    ).begun,
  ).toEqual([false]);
});

it.each([
  ['15', { type: 'minute', span: 15 }],
  ['240', { type: 'hour', span: 4 }],
  ['1440', { type: 'day', span: 1 }],
])('calls %s minutes %j', (resolution, period) => {
  expect(periodOf(resolution)).toEqual(period);
});
