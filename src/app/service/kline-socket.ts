import { Injectable } from '@angular/core';
import { filter, map, type Observable } from 'rxjs';
import type { KlineActions, KlineBar, KlineHistoryReply, KlineQuestion } from '../../../contract/trade/kline';
import { getKlineSocketUrl } from '../utils/utils';
import { LiveSocket } from './live-socket';
import { QuestionLine } from './question-line';

/**
 * Market bars. Connects when a chart first asks for it. A dialog provides one of its own, and closes it:
 *   providers: [KlineSocket]
 */
@Injectable({ providedIn: 'root' })
export class KlineSocket extends LiveSocket {
  private readonly history = new QuestionLine<KlineQuestion, KlineHistoryReply>((asked) =>
    this.emit('get_kline', asked),
  );

  constructor() {
    super(getKlineSocketUrl());
    this.on('connect', () => this.history.connect());
    this.on('disconnect', () => this.history.disconnect());
    this.on('get_kline', (answer: KlineHistoryReply) => this.history.answer(answer));
  }

  /** Bars of a market between two times, the newest first. */
  bars(asked: KlineQuestion): Observable<KlineHistoryReply> {
    return this.history.ask(asked);
  }

  /** The running bar, every second. Nobody can leave a joined period: what is said of others is left out. */
  running(symbol: string, periodType: number): Observable<KlineBar> {
    this.emit('join_kline', { symbol_periodType: `${symbol}_${periodType}`.toLowerCase() });
    return this.messages<KlineActions['update_kline']>('update_kline').pipe(
      filter((told) => told.symbol.toLowerCase() === symbol.toLowerCase() && Number(told.periodType) === periodType),
      map(({ data }) => data),
    );
  }

  /** What a chart says first on each connection. */
  greet(symbol: string): void {
    this.emit('open_price');
    this.emit('connect_success', { lang: 'zh_CN' });
    this.emit('join_hq_symbol', { symbol });
  }
}
