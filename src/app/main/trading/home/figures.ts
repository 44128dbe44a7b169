import { effect, inject, Injectable, signal, untracked } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { ListFace } from '../../../components/common/list-state/list-state.component';
import { whenOnline } from '../../../utils/coming-back';
import { inView } from '../../../utils/in-view';

/** Lets all charts of a page ask for their figures anew. */
@Injectable()
export class Renewal {
  readonly round = signal(0);
}

/**
 * What one chart shows. It asks once somebody sees the chart, and again whenever what `request` reads is another account,
 * year or period; an answer to an older question is dropped.
 *   protected readonly figures = new Figures(() => this.http.post('?route=…', { account_id: this.id() }).pipe(map(…)));
 */
export class Figures<Row> {
  readonly rows = signal<readonly Row[]>([]);
  readonly state = signal<ListFace>('loading');
  private readonly tries = signal(0);

  constructor(request: () => Observable<ApiResponse<readonly Row[]>>) {
    const isSeen = inView();
    const hasBeenSeen = signal(false);
    const renewal = inject(Renewal);
    effect(() => isSeen() && hasBeenSeen.set(true));
    let round = 0;
    effect((ends) => {
      this.tries();
      // The same question again leaves the old answer until the new one is there.
      const isSame = round !== renewal.round();
      round = renewal.round();
      if (!hasBeenSeen()) return;
      const answer = request().subscribe({
        next: ({ errcode, data }) => this.take(errcode === '0' ? (data ?? []) : undefined),
        error: () => this.take(undefined),
      });
      ends(() => answer.unsubscribe());
      untracked(() => !(isSame && this.state() === 'shown') && this.state.set('loading'));
    });
    whenOnline(() => this.state() === 'failed' && this.retry());
  }

  readonly retry = (): void => this.tries.update((count) => count + 1);

  private take(rows: readonly Row[] | undefined): void {
    if (!rows && this.state() === 'shown') return;
    this.rows.set(rows ?? []);
    this.state.set(!rows ? 'failed' : rows.length ? 'shown' : 'empty');
  }
}
