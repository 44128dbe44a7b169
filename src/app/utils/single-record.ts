import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable, type Subscription } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { whenOnline } from './coming-back';
import { mayPass, serverFault } from './error-codes';
import { complete, type Gesture } from './paged-list';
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
  /** Why the server has refused it; an empty page says so by itself. */
  readonly refusal = signal('');
  /** What it says there may have passed at the next try: a fault, or a login that has expired. */
  readonly isFault = signal(false);
  private answer?: Subscription;
  /** Whose record it is: the next reader doesn't keep it when he has none. */
  private reader = storage.read('token');
  /** Nobody waits any more for what comes when its page is gone. */
  private readonly ends = takeUntilDestroyed<ApiResponse<Record>>(inject(DestroyRef));

  constructor(private readonly request: () => Observable<ApiResponse<Record>>) {
    whenOnline(() => {
      if (this.state() === 'failed' || (this.state() === 'shown' && !this.record())) this.load();
    });
  }

  /** Forgets it at once, for another reader or another question: `whenUserChanges(() => this.cards.renew())`. */
  renew(): void {
    this.forget();
    this.load();
  }

  /** Also what is on its way, until somebody asks again. */
  forget(): void {
    this.answer?.unsubscribe();
    this.record.set(undefined);
    this.state.set('loading');
  }

  /** Also as a pulled refresh: `<app-pull (pulled)="cards.load($event)" />`. */
  load(gesture?: Gesture): void {
    this.state.set('loading');
    this.answer?.unsubscribe();
    this.answer = this.request()
      .pipe(
        upToDate(),
        this.ends,
        finalize(() => complete(gesture)),
      )
      .subscribe({
        next: ({ errcode, msg, data }) => {
          this.isFault.set(mayPass(errcode));
          this.refusal.set(errcode === '0' ? '' : msg);
          this.end(errcode === serverFault ? 'failed' : 'shown', errcode === '0' && data ? data : undefined);
        },
        error: () => {
          this.refusal.set('');
          this.end('failed');
        },
      });
  }

  private end(state: 'shown' | 'failed', record?: Record): void {
    const reader = storage.read('token');
    if (record || reader !== this.reader) this.record.set(record);
    this.reader = reader;
    this.state.set(state);
  }
}
