import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { ListFace } from '../../../components/common/list-state/list-state.component';
import { inView } from '../../../utils/in-view';
import { SingleRecord } from '../../../utils/single-record';

/** Lets all charts of a page ask for their figures anew. */
@Injectable()
export class Renewal {
  readonly round = signal(0);
}

/**
 * What one chart shows. It asks once somebody sees the chart, and again whenever what `request` reads is another account,
 * year or period.
 *   protected readonly figures = new Figures(() => this.http.post('?route=…', { account_id: this.id() }).pipe(map(…)));
 */
export class Figures<Row> {
  private readonly record: SingleRecord<readonly Row[]>;
  readonly rows = computed(() => this.record.record() ?? []);
  readonly state = computed((): ListFace => {
    const state = this.record.state();
    return this.rows().length ? 'shown' : state === 'shown' ? 'empty' : state;
  });

  constructor(request: () => Observable<ApiResponse<readonly Row[]>>) {
    this.record = new SingleRecord(request);
    const isSeen = inView();
    const hasBeenSeen = signal(false);
    const renewal = inject(Renewal);
    effect(() => isSeen() && hasBeenSeen.set(true));
    effect(() => {
      if (!hasBeenSeen()) return;
      untracked(() => this.record.forget());
      this.record.load();
    });
    // The same question again leaves the old answer until the new one is there.
    effect(() => {
      if (renewal.round()) untracked(() => this.record.lookAgain());
    });
  }

  readonly retry = (): void => this.record.load();
}
