import { computed, inject } from '@angular/core';
import { only } from '../../utils/only';
import { SingleRecord } from '../../utils/single-record';
import { watch } from '../shared-records';
import { whenUserChanges } from '../user-changes';
import { type Circle, Circles } from './circles';

/**
 * The circle that a page is about, read anew after every change. It begins with what a list before it knew, and is asked
 * for again when another user reads the page.
 *   protected readonly record = new CircleRecord(inject(ActivatedRoute).snapshot.params['id']);
 *   constructor() { this.record.load(); }
 */
export class CircleRecord extends SingleRecord<Circle> {
  readonly circle = watch(this.record);
  /** How many people wait to be let in, as it follows a label; for those who run it. */
  readonly applicants = computed(() => {
    const count = Number(this.circle()?.apply_number);
    return count ? ` ${count}` : '';
  });

  constructor(readonly id: string) {
    const circles = inject(Circles);
    super(() => circles.ask(id).pipe(only(([first]) => first)));
    this.record.set(circles.find(id));
    whenUserChanges(() => this.load());
  }
}
