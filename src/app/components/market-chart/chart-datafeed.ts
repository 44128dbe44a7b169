import type { DataLoader, KLineData, Period } from 'klinecharts';
import type { Observable, Subscription } from 'rxjs';
import type { KlineBar, KlineHistoryReply } from '../../../../contract/trade/kline';

/** A place on the chart where somebody has bought or sold. */
export interface ChartMark {
  id: string;
  /** Unix seconds. */
  time: number;
  color: { background: string };
  text: string;
  label: string;
  labelFontColor: string;
  minSize: number;
}

/** What a page does for its chart. Resolutions are minutes as text, times unix seconds. */
export interface ChartSource {
  getKline: (resolution: string, from: number, to: number, isFirst: boolean) => Observable<KlineHistoryReply>;
  nowKline: (resolution: string) => Observable<KlineBar>;
  getMarks: () => ChartMark[];
}

const minutes: Partial<Record<Period['type'], number>> = { minute: 1, hour: 60, day: 1440 };
const resolutionOf = ({ type, span }: Period) => String((minutes[type] ?? 1) * span);

/** The library counts in periods of its own. */
export function periodOf(resolution: string): Period {
  const count = Number(resolution);
  if (count % 1440 === 0) return { type: 'day', span: count / 1440 };
  return count % 60 ? { type: 'minute', span: count } : { type: 'hour', span: count / 60 };
}

const barOf = ({ time, ...bar }: KlineBar): KLineData => ({ timestamp: time * 1000, ...bar });

/**
 * Brings the server's bars to the chart. The chart asks for older ones as long as it's told that there are more, and an
 * answer may hold what is there already: that is dropped, and when nothing is left the history has ended.
 */
export class ChartDatafeed implements DataLoader {
  private live?: Subscription | undefined;
  /** Questions whose chart may be gone by the time of the answer. */
  private readonly asked = new Set<Subscription>();

  constructor(
    private readonly source: ChartSource,
    /** How the first bars came: without them there is no chart. */
    private readonly begun: (isThere: boolean) => void = () => undefined,
  ) {}

  readonly getBars: DataLoader['getBars'] = ({ type, timestamp, period, callback }) => {
    // "forward" is towards the past.
    const isFirst = type === 'init';
    if (type === 'backward') {
      callback([], { backward: false });
      return;
    }
    const end = timestamp === null ? Date.now() : timestamp;
    const question = this.source.getKline(resolutionOf(period), 0, Math.floor(end / 1000), isFirst).subscribe({
      next: ({ data }) => {
        const bars = data.map(barOf).reverse();
        const fresh = isFirst ? bars : bars.filter((bar) => bar.timestamp < end);
        callback(fresh, { forward: fresh.length > 0, backward: false });
        if (isFirst) this.begun(fresh.length > 0);
      },
      error: () => {
        callback([], { forward: !isFirst, backward: false });
        if (isFirst) this.begun(false);
      },
    });
    this.asked.add(question);
  };

  readonly subscribeBar: NonNullable<DataLoader['subscribeBar']> = ({ period, callback }) => {
    this.live?.unsubscribe();
    this.live = this.source.nowKline(resolutionOf(period)).subscribe((bar) => callback(barOf(bar)));
  };

  readonly unsubscribeBar = (): void => {
    this.live?.unsubscribe();
    this.live = undefined;
  };

  end(): void {
    this.unsubscribeBar();
    for (const question of this.asked) question.unsubscribe();
  }
}
