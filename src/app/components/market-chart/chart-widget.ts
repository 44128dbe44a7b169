import type { AxisCreateTicksCallback, Chart, DeepPartial, Styles } from 'klinecharts';
import { storedLanguage } from '../../utils/language';
import { ChartDatafeed, type ChartMark, type ChartSource, periodOf } from './chart-datafeed';

interface WidgetOptions {
  container: HTMLElement;
  symbol: string;
  /** Minutes. */
  interval: string;
  source: ChartSource;
  /** The first bars are there, or couldn't be had. */
  ready: (isThere: boolean) => void;
}

export const chartLibrary = () => import('klinecharts');

/** Fast length, slow length and smoothing. */
const macd = [14, 30, 9];
/** In points: of a candle with its gap, right of the newest one, and above the MACD. */
const space = { candle: 7, right: 20, legend: 23 };

/** What a touched candle says. */
const told = ['time', 'open', 'high', 'low', 'close'].map((name) => ({ title: name, value: `{${name}}` }));

/** The colours of the theme: what rises is red. */
function stylesOf(container: HTMLElement): DeepPartial<Styles> {
  const look = getComputedStyle(container);
  const colour = (name: string) => look.getPropertyValue(name).trim();
  const [up, down, ink, line] = ['--vt-up', '--vt-down', '--vt-font-color-050', '--vt-chart-grid'].map(colour) as [
    string,
    string,
    string,
    string,
  ];
  const bar = { upColor: up, downColor: down, noChangeColor: ink };
  const edges = { upBorderColor: up, downBorderColor: down, noChangeBorderColor: ink };
  const wicks = { upWickColor: up, downWickColor: down, noChangeWickColor: ink };
  const axis = { axisLine: { color: line }, tickLine: { show: false }, tickText: { color: ink } };
  return {
    grid: { horizontal: { color: line }, vertical: { show: false } },
    candle: {
      bar: { ...bar, ...edges, ...wicks },
      priceMark: { high: { color: ink }, low: { color: ink }, last: bar },
      // On the side away from the finger.
      tooltip: {
        showRule: 'follow_cross',
        showType: 'rect',
        title: { show: false },
        legend: { color: ink, size: 11, marginTop: 3, marginBottom: 3, template: told },
        rect: { position: 'fixed', color: colour('--vt-card'), borderColor: line, borderRadius: 8 },
      },
    },
    indicator: {
      bars: [{ style: 'fill', ...bar }],
      lines: [{ color: colour('--vt-chart-line') }, { color: colour('--vt-followers') }],
      tooltip: {
        title: { color: ink, size: 10, showParams: false },
        legend: { color: ink, size: 10, marginLeft: 4, marginRight: 4 },
      },
    },
    xAxis: axis,
    yAxis: axis,
    separator: { color: line },
  };
}

/** A time at the edge would be cut off, so it moves inwards. */
const inside: AxisCreateTicksCallback = ({ bounding, defaultTicks }) =>
  defaultTicks.map((tick) => {
    const half = tick.text.length * 3.5;
    return { ...tick, coord: Math.min(Math.max(tick.coord, half), bounding.width - half) };
  });

/** A page that isn't shown yet gives its boxes no height, and a chart made in one could never be drawn. */
const whenMeasurable = (box: HTMLElement): Promise<void> =>
  new Promise((measurable) => {
    const watch = new ResizeObserver(() => {
      if (!box.clientHeight) return;
      watch.disconnect();
      measurable();
    });
    watch.observe(box);
  });

/** Each stands on the bar of its time. */
function putMarks(chart: Chart, marks: readonly ChartMark[]): void {
  const bars = chart.getDataList();
  for (const { time, text, color, labelFontColor } of marks) {
    const bar = bars.findLast(({ timestamp }) => timestamp <= time * 1000);
    if (!bar) continue;
    chart.createOverlay({
      name: 'simpleAnnotation',
      extendData: text,
      lock: true,
      points: [{ timestamp: bar.timestamp, value: bar.high }],
      styles: { text: { color: labelFontColor, backgroundColor: color.background } },
    });
  }
}

/** A chart of one market with its MACD, which takes the price as it comes and follows drag and pinch. */
export class ChartWidget {
  private constructor(
    private readonly chart: Chart,
    private readonly datafeed: ChartDatafeed,
    private readonly dispose: (chart: Chart) => void,
  ) {}

  static async create({ container, symbol, interval, source, ready }: WidgetOptions): Promise<ChartWidget | undefined> {
    const { init, dispose } = await chartLibrary();
    await whenMeasurable(container);
    const locale = storedLanguage() === 'en_US' ? 'en-US' : 'zh-CN';
    const chart = init(container, { locale, timezone: 'Asia/Shanghai', styles: stylesOf(container) });
    if (!chart) return undefined;
    const datafeed = new ChartDatafeed(source, (isThere) => {
      putMarks(chart, source.getMarks());
      ready(isThere);
    });
    chart.setDataLoader(datafeed);
    chart.setSymbol({ ticker: symbol, pricePrecision: 2, volumePrecision: 0 });
    chart.setPeriod(periodOf(interval));
    chart.createIndicator({ name: 'MACD', calcParams: macd, precision: 2 });
    // On a small phone it would leave the candles no room.
    const height = Math.round(container.clientHeight / 4);
    for (const { paneId: id } of chart.getIndicators({ name: 'MACD' })) {
      chart.setPaneOptions({ id, height, minHeight: height });
      // Its legend stands above the bars: how much higher than they the axis has to be.
      chart.overrideYAxis({ paneId: id, gap: { top: space.legend / (height - space.legend), bottom: 0.05 } });
    }
    chart.overrideXAxis({ createTicks: inside });
    chart.setBarSpace(space.candle);
    chart.setOffsetRightDistance(space.right);
    return new ChartWidget(chart, datafeed, dispose);
  }

  setInterval(resolution: string): void {
    this.chart.setPeriod(periodOf(resolution));
  }

  /** As it stands there, in the pixels of the screen. */
  async takeClientScreenshot(background: string): Promise<HTMLImageElement> {
    const picture = new Image();
    picture.src = this.chart.getConvertPictureUrl(true, 'png', background);
    await picture.decode();
    return picture;
  }

  remove(): void {
    this.datafeed.end();
    this.dispose(this.chart);
  }
}
