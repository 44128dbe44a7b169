import { signal } from '@angular/core';
import type { Observable, Subscription } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { whenOnline } from './coming-back';
import { storage } from './storage';
import { upToDate } from './up-to-date';

/**
 * The one record that a page shows. A lost line leaves a way on; what the server refuses, about which the API client has
 * told the reader, leaves the page empty until he signs in. An answer that a later request or deed has overtaken is dropped.
 *   protected readonly article = new SingleRecord(() => this.http.post('?route=…', { id }));
 *   @if (article.record(); as entry) { … } @else { <app-list-state [list]="article" /> }
 */
export class SingleRecord<Record> {
  readonly record = signal<Record | undefined>(undefined);
  readonly state = signal<'loading' | 'shown' | 'failed'>('loading');
  private answer?: Subscription;
  /** Whose record it is: the next reader doesn't keep it when he has none. */
  private reader = '';

  constructor(private readonly request: () => Observable<ApiResponse<Record>>) {
    whenOnline(() => this.state() !== 'loading' && !this.record() && this.load());
  }

  /** Forgets it at once, for another reader or another question: `whenUserChanges(() => this.cards.renew())`. */
  renew(): void {
    this.record.set(undefined);
    this.load();
  }

  load(): void {
    this.state.set('loading');
    this.answer?.unsubscribe();
    this.answer = this.request()
      .pipe(upToDate())
      .subscribe({
        next: ({ errcode, data }) => this.end('shown', errcode === '0' && data ? data : undefined),
        error: () => this.end('failed'),
      });
  }

  private end(state: 'shown' | 'failed', record?: Record): void {
    const reader = storage.read('token');
    if (record || reader !== this.reader) this.record.set(record);
    this.reader = reader;
    this.state.set(state);
  }
}
