import { Component, computed, input } from '@angular/core';
import { IconDirective } from '../icon/icon.directive';
import type { IconName } from '../icon/icons';

const ranks: IconName[] = ['rank-1', 'rank-2', 'rank-3', 'rank-4'];

/** The experience level, 1 to 10; nothing for any other value, also for a level that arrives as a text. */
@Component({
  selector: 'app-level-badge',
  imports: [IconDirective],
  template: `
    @if (rank(); as icon) {
      <span [class]="'lv lv-' + level()"><svg [icon]="icon"></svg>{{ level() }}</span>
    }
  `,
  styles: ':host { display: contents; }',
})
export class LevelBadgeComponent {
  readonly level = input<unknown>();
  /** Some lists know no badges for the highest levels. */
  readonly highest = input(10);

  /** Every third level adds a stroke. */
  protected readonly rank = computed(() => {
    const level = this.level();
    const isLevel = typeof level === 'number' && Number.isInteger(level) && level >= 1 && level <= this.highest();
    return isLevel ? ranks[Math.ceil(level / 3) - 1] : undefined;
  });
}
