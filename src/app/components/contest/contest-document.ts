import { signal } from '@angular/core';
import type { TradeMatchResult } from '../../../../contract/cms/contest-document';
import { FILES_BASE_URL } from '../../utils/constants';
import { whenOnline } from '../../utils/coming-back';
import { parseDate } from '../../utils/dates';

/** The sample that comes with the client: it has every part. */
const sample = 'assets/json-test/trade-match-result.json';

/** Undefined when there is no such file; it throws when the line is lost. */
async function read(address: string): Promise<TradeMatchResult | undefined> {
  const answer = await fetch(`${address}?ran=${Date.now()}`);
  if (answer.status !== 200) return undefined;
  const found = (await answer.json().catch(() => undefined)) as unknown;
  return found && typeof found === 'object' ? found : undefined;
}

/** What the people who run a contest publish about it. */
export const readContest = (code: string): Promise<TradeMatchResult | undefined> =>
  read(`${FILES_BASE_URL}/vantorelle/mz_trade_match/${encodeURIComponent(code)}/trade-match-result.json`);

/** One of its times in milliseconds; NaN when it isn't there. */
export const timeOf = (text: string | undefined): number => (text ? (parseDate(text)?.getTime() ?? NaN) : NaN);

/** The file as a page shows it. */
export class ContestDocument {
  readonly data = signal<TradeMatchResult | undefined>(undefined);
  readonly state = signal<'loading' | 'shown' | 'empty' | 'failed'>('loading');

  constructor(private readonly arrived: (document: TradeMatchResult) => void = () => undefined) {
    whenOnline(() => this.state() === 'failed' && this.code && this.getData(this.code));
  }

  private code = '';

  getData(code: string): Promise<void> {
    this.code = code;
    return this.take(readContest(code));
  }

  getTestData(): Promise<void> {
    return this.take(read(sample));
  }

  private async take(reading: Promise<TradeMatchResult | undefined>): Promise<void> {
    if (!this.data()) this.state.set('loading');
    try {
      const found = await reading;
      if (found) this.data.set(found);
      this.state.set(this.data() ? 'shown' : 'empty');
      if (found) this.arrived(found);
    } catch {
      if (!this.data()) this.state.set('failed');
    }
  }
}
