import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';

/** How much a figure has changed today: `<app-today [change]="-3" />`. */
@Component({
  selector: 'app-today',
  imports: [IconDirective, TranslatePipe],
  template: `
    {{ 'groupSetting.label.today' | translate }} {{ whole() }}
    @if (change() > 0) {
      <svg icon="up" class="i-12 up"></svg>
    } @else if (change() < 0) {
      <svg icon="down" class="i-12 down"></svg>
    }
  `,
})
export class TodayComponent {
  readonly change = input.required<number>();
  protected readonly whole = computed(() => Math.trunc(this.change()));
}
