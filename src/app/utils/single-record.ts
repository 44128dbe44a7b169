import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable, type Subscription } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { whenOnline } from './coming-back';
import { mayPass, serverFault } from './error-codes';
import { whenGrownOld } from './grown-old';
import { complete, type Gesture } from './paged-list';
import { quietly } from './quietly';
import { storage } from './storage';
import { upToDate } from './up-to-date';

/** What has become of a request. */
interface Outcome<Record> {
  state: 'shown' | 'failed';
  record?: Record | undefined;
  refusal: string;
  isFault?: boolean;
}

/**
 * The one record that a page shows. A lost line leaves a way on; what the server refuses, about which the API client has
 * told the reader, leaves the page empty until he signs in. An answer that a later request or deed has overtaken is dropped.
 * One that has grown old is asked for anew when its page is seen again, except where `isForm`: there somebody changes it.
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
  /** Guests have none, and are asked to sign in: `ownRecord` says so. */
  isForOwner = false;
  private answer?: Subscription;
  /** Whose record it is: the next reader doesn't keep it when he has none. */
  private reader = storage.read('token');
  /** Nobody waits any more for what comes when its page is gone. */
  private readonly ends = takeUntilDestroyed<ApiResponse<Record>>(inject(DestroyRef));
  private readonly isNew: () => void;

  constructor(
    private readonly request: () => Observable<ApiResponse<Record>>,
    { isForm = false } = {},
  ) {
    this.isNew = isForm
      ? () => undefined
      : whenGrownOld(
          () => this.lookAgain(),
          () => this.isForOwner,
        );
    whenOnline(() => {
      if (this.state() === 'failed' || !this.record()) this.lookAgain();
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
    this.ask((outcome) => this.end(outcome), gesture);
  }

  /** Without a word: what stands there stays until another answer is there, and is the same when nothing has changed. */
  lookAgain(): void {
    if (this.state() === 'loading' || this.answer?.closed === false) return;
    quietly(() =>
      this.ask((outcome) => {
        const isSame = JSON.stringify(outcome.record) === JSON.stringify(this.record());
        if (outcome.state === 'shown') this.end(isSame ? { ...outcome, record: this.record() } : outcome);
      }),
    );
  }

  private ask(end: (outcome: Outcome<Record>) => void, gesture?: Gesture): void {
    this.answer?.unsubscribe();
    this.answer = this.request()
      .pipe(
        upToDate(),
        this.ends,
        finalize(() => complete(gesture)),
      )
      .subscribe({
        next: ({ errcode, msg, data }) =>
          end({
            state: errcode === serverFault ? 'failed' : 'shown',
            record: errcode === '0' && data ? data : undefined,
            refusal: errcode === '0' ? '' : msg,
            isFault: mayPass(errcode),
          }),
        error: () => end({ state: 'failed', refusal: '' }),
      });
  }

  private end({ state, record, refusal, isFault = this.isFault() }: Outcome<Record>): void {
    this.isNew();
    this.refusal.set(refusal);
    this.isFault.set(isFault);
    const reader = storage.read('token');
    if (record || reader !== this.reader) this.record.set(record);
    this.reader = reader;
    this.state.set(state);
  }
}
