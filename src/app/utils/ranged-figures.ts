import { effect, inject, signal, untracked } from '@angular/core';
import type { Observable, Subscription } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { AskedTogether } from './asked-together';
import { whenOnline } from './coming-back';
import { whenGrownOld } from './grown-old';
import { quietly } from './quietly';

/**
 * Figures of the last days, for a range that the reader chooses. What stands there stays until the answer is there, and
 * when that fails the range goes back to what is drawn. An answer to an older choice is dropped. They are
 * asked for anew when they have grown old, and at midnight.
 *   protected readonly fans = new RangedFigures((time_type) => this.http.post('?route=…', { time_type }));
 */
export class RangedFigures<Data> {
  readonly data = signal<Data | undefined>(undefined);
  /** The chosen one, from 1. */
  readonly range = signal(1);
  readonly state = signal<'loading' | 'shown' | 'failed'>('loading');
  /** Why the server has refused them; "" when the line was lost. */
  readonly refusal = signal('');
  /** Another record for each question, so that the same range can be asked for again. */
  private readonly asked = signal({ range: 1, isAside: false });
  /** `ownFigures` says so. */
  isForOwner = false;
  private readonly isNew = whenGrownOld(
    () => this.lookAgain(),
    () => this.isForOwner,
  );
  private answer?: Subscription;
  private drawn = 1;

  /** Asks at once, and again when an input that `request` reads has changed. */
  constructor(request: (range: number) => Observable<ApiResponse<Data>>) {
    effect((ends) => {
      const { range, isAside } = this.asked();
      const ask = () => {
        this.answer = request(range).subscribe({
          next: ({ errcode, msg, data }) => (errcode === '0' && data ? this.draw(range, data) : this.fail(msg)),
          error: () => this.fail(),
        });
        ends(() => this.answer?.unsubscribe());
      };
      if (isAside) quietly(ask);
      else ask();
      untracked(() => !this.data() && this.state.set('loading'));
    });
    inject(AskedTogether, { optional: true })?.add({ state: this.state, load: () => this.load() });
    whenOnline(() => this.state() === 'failed' && this.lookAgain());
  }

  load(range = this.range()): void {
    this.range.set(range);
    this.asked.set({ range, isAside: false });
  }

  /** Without a word: what stands there stays until another answer is there. */
  lookAgain(): void {
    if (this.answer?.closed === false) return;
    this.asked.set({ range: this.range(), isAside: true });
  }

  /** For another reader. */
  renew(): void {
    this.data.set(undefined);
    this.load();
  }

  private draw(range: number, data: Data): void {
    this.isNew();
    this.drawn = range;
    // The same curve isn't drawn anew.
    if (JSON.stringify(data) !== JSON.stringify(this.data())) this.data.set(data);
    this.state.set('shown');
  }

  private fail(refusal = ''): void {
    this.refusal.set(refusal);
    if (this.data()) this.range.set(this.drawn);
    else this.state.set('failed');
  }
}
