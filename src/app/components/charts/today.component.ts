import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { grouped } from '../../utils/grouped';
import { IconDirective } from '../common/icon/icon.directive';

/** How much a figure has changed today: `<app-today [change]="-3" />`; with `isSize` the arrow alone says which way. */
@Component({
  selector: 'app-today',
  imports: [IconDirective, TranslatePipe],
  template: `
    {{ label() | translate }}
    <span>
      {{ whole() }}
      @if (change() > 0) {
        <svg icon="up" class="i-12 up"></svg>
      } @else if (change() < 0) {
        <svg icon="down" class="i-12 down"></svg>
      }
    </span>
  `,
  styles: 'span { white-space: nowrap; }',
})
export class TodayComponent {
  readonly change = input.required<number>();
  /** Key of what it is compared with. */
  readonly label = input('groupSetting.label.today');
  readonly isSize = input(false, { transform: booleanAttribute });
  protected readonly whole = computed(() => {
    const change = Math.trunc(this.change());
    return grouped(this.isSize() ? Math.abs(change) : change);
  });
}
