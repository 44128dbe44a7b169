import { computed, inject, type Signal, signal } from '@angular/core';
import { finalize } from 'rxjs';
import { whenOnline } from '../../utils/coming-back';
import { watch } from '../shared-records';
import { whenUserChanges } from '../user-changes';
import { type Circle, Circles } from './circles';

/**
 * The circle that a page is about, read anew after every change. It begins with what a list before it knew, and is asked
 * for again when the line comes back or another user reads the page.
 *   protected readonly record = new CircleRecord(inject(ActivatedRoute).snapshot.params['id']);
 *   constructor() { this.record.load(); }
 */
export class CircleRecord {
  private readonly circles = inject(Circles);
  private readonly found = signal<Circle | undefined>(undefined);
  private readonly answer = signal<'loading' | 'empty' | 'failed'>('loading');

  readonly circle: Signal<Circle | undefined>;
  /** What stands in the page's place while there is no record. */
  readonly state = computed(() => (this.found() ? 'shown' : this.answer()));

  /** How many people wait to be let in, as it follows a label; for those who run it. */
  readonly applicants = computed(() => {
    const count = Number(this.circle()?.apply_number);
    return count ? ` ${count}` : '';
  });

  constructor(readonly id: string) {
    this.found.set(this.circles.find(id));
    this.circle = watch(this.found);
    whenOnline(() => this.answer() === 'failed' && this.load());
    whenUserChanges(() => this.load());
  }

  load(done?: () => void): void {
    this.answer.set('loading');
    this.circles
      .ask(this.id)
      .pipe(finalize(() => done?.()))
      .subscribe({
        next: ({ errcode, data }) => {
          const [circle] = data ?? [];
          if (circle) this.take(circle);
          else this.answer.set(errcode === '0' ? 'empty' : 'failed');
        },
        error: () => this.answer.set('failed'),
      });
  }

  take(circle: Circle): void {
    this.found.set(circle);
  }
}
