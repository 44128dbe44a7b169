import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../icon/icon.component';

/** The end of a list: the next page comes, there is none, or it failed and can be asked for again. */
@Component({
  selector: 'app-list-tail',
  imports: [IconComponent, TranslatePipe],
  template: `
    @switch (state()) {
      @case ('loading') {
        <p class="tail" role="status"><i class="spin"></i>{{ 'common.tips.loading' | translate }}</p>
      }
      @case ('end') {
        <p class="tail">{{ 'common.tips.noMore' | translate }}</p>
      }
      @case ('failed') {
        <button class="tail accent" (click)="retry.emit()">
          <svg icon="refresh" class="i-16"></svg>{{ 'common.tips.tapToRetry' | translate }}
        </button>
      }
    }
  `,
})
export class ListTailComponent {
  readonly state = input.required<'idle' | 'loading' | 'end' | 'failed'>();
  readonly retry = output<void>();
}
