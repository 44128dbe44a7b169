import { Component, computed, DestroyRef, effect, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { twoDigits } from '../../utils/dates';
import { inView } from '../../utils/in-view';

/** The time of a day: hours, minutes and seconds. */
export const clockFields = (milliseconds: number): string[] => [
  twoDigits(Math.floor(milliseconds / 3_600_000) % 24),
  twoDigits(Math.floor(milliseconds / 60_000) % 60),
  twoDigits(Math.floor(milliseconds / 1000) % 60),
];

/**
 * Counts down to a time by the clock, so that a phone which slept comes in time, and says when it is `over`. It counts on
 * under other pages, but draws only while it is seen. With `[fields]` it shows those and stands still.
 *   <app-until [to]="course.btime" (over)="enter()" />
 */
@Component({
  selector: 'app-until',
  imports: [TranslatePipe],
  template: `
    @let time = shown();
    <b>{{ time[0] }}</b>{{ 'education.text.hours' | translate }}<b>{{ time[1] }}</b
    >{{ 'education.text.mins' | translate }}<b>{{ time[2] }}</b
    >{{ 'education.text.sec' | translate }}
  `,
  host: { class: 'until', role: 'timer' },
})
export class UntilComponent {
  /** Unix seconds. */
  readonly to = input<number>();
  readonly fields = input<string[]>();
  readonly over = output<void>();

  private readonly left = signal(0);
  protected readonly shown = computed(() => this.fields() ?? clockFields(this.left()));

  constructor() {
    const isSeen = inView();
    let timer: ReturnType<typeof setInterval> | undefined;
    const stop = () => clearInterval(timer);
    inject(DestroyRef).onDestroy(stop);
    effect(() => {
      const end = Number(this.to()) * 1000;
      stop();
      if (!end) return;
      const tick = () => {
        const left = end - Date.now();
        if (isSeen()) this.left.set(Math.max(0, left));
        if (left > 0) return;
        stop();
        this.over.emit();
      };
      timer = setInterval(tick, 1000);
    });
    // Who comes back sees the right time at once.
    effect(() => {
      if (isSeen() && this.to()) this.left.set(Math.max(0, Number(this.to()) * 1000 - Date.now()));
    });
  }
}
