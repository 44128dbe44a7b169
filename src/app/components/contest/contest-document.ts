import { computed } from '@angular/core';
import { defer, map } from 'rxjs';
import type { TradeMatchResult } from '../../../../contract/cms/contest-document';
import { FILES_BASE_URL } from '../../utils/constants';
import { parseDate } from '../../utils/dates';
import { storedLanguage } from '../../utils/language';
import { SingleRecord } from '../../utils/single-record';
import type { ListFace } from '../common/list-state/list-state.component';

/** The sample that comes with the client: it has every part. */
const sample = 'assets/json-test/trade-match-result.json';

/** Undefined when there is no such file; it throws when the line is lost. */
async function read(address: string): Promise<TradeMatchResult | undefined> {
  const headers = { 'Accept-Language': storedLanguage().replace('_', '-') };
  const answer = await fetch(`${address}?ran=${Date.now()}`, { headers });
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
  private reading = (): Promise<TradeMatchResult | undefined> => Promise.resolve(undefined);
  private readonly file = new SingleRecord<TradeMatchResult>(() =>
    defer(() => this.reading()).pipe(map((found) => ({ errcode: '0', msg: '', data: found ?? null }))),
  );

  /** What was there stays while it is asked for anew. */
  readonly data = this.file.record.asReadonly();
  readonly state = computed((): ListFace => {
    const state = this.file.state();
    return this.data() ? 'shown' : state === 'shown' ? 'empty' : state;
  });

  getData(code: string): void {
    this.read(() => readContest(code));
  }

  getTestData(): void {
    this.read(() => read(sample));
  }

  private read(reading: typeof this.reading): void {
    this.reading = reading;
    this.file.load();
  }
}
