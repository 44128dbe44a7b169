/*
 * Turns the end time in a post's record into a line of remaining time. An effect ties together the
 * deadline, whether time is up and whether the element is in view, and runs a one-second timer
 * only while there is something to count and somebody to see it.
 */
import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { type Post, PostService } from '../../../service/posts/post.service';
import { inView } from '../../../utils/in-view';
import { IconDirective } from '../../common/icon/icon.directive';
import { timeLeft } from './time-left';

/** How long a bounty still runs. It ticks by itself, and only while somebody can see it. */
@Component({
  selector: 'app-post-countdown',
  imports: [IconDirective, TranslatePipe],
  template: `
    <svg icon="clock" class="i-20"></svg>
    @if (isOvertime()) {
      {{ 'community.text.bountyOver' | translate }}
    } @else {
      <span role="timer">{{ 'community.text.detail_content_span' | translate }} {{ countDownVal() }}</span>
    }
  `,
  styles: `
    :host {
      gap: 8px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
    }
  `,
  host: { class: 'block row num' },
})
export class CountdownComponent {
  private readonly common = inject(CommonService);
  readonly post = input.required<Post>();
  private readonly record = inject(PostService).watch(this.post);
  /**
   * From seconds to milliseconds. A value that is not a number becomes NaN, for which timeLeft
   * returns undefined, so the bounty shows as over.
   */
  private readonly deadline = computed(() => Number(this.record().rewardend) * 1000);
  private readonly isSeen = inView();

  /**
   * Starts as over, so that no timer with an empty text is drawn before the first count.
   */
  protected readonly isOvertime = signal(true);
  protected readonly countDownVal = signal('');

  constructor() {
    effect((onCleanup) => {
      const deadline = this.deadline();
      // Counts before isOvertime is read below, so the check sees the state for this deadline, and
      // the text is right at once when the element comes back into view.
      this.countDown(deadline);
      // Reading isOvertime here makes the effect depend on it: the tick that ends the time runs
      // the effect again, and its cleanup stops the timer.
      if (this.isOvertime() || !this.isSeen()) return;
      const timer = setInterval(() => this.countDown(deadline), 1000);
      onCleanup(() => clearInterval(timer));
    });
  }

  private countDown(deadline: number): void {
    // With 90,061 seconds left this gives 1 day, 1 hour, 1 minute and 1 second.
    const left = timeLeft(deadline, Date.now());
    this.isOvertime.set(!left);
    if (!left) return;
    const word = (key: string) => this.common.getLangByPath(key);
    const days = `${left.days} ${word('task.text.day')} ${left.hours} ${word('community.text.hour')}`;
    const minutes = `${left.minutes} ${word('community.text.minute')}${left.seconds} ${word('community.text.second')}`;
    this.countDownVal.set(
      `${word('community.text.detail_countDownVal')}${word('common.label.colon')}${days} ${minutes}`,
    );
  }
}
