import { Component, computed, input, output, type Signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../icon/icon.directive';

type ListEnd = 'idle' | 'loading' | 'end' | 'failed';

/** What is asked of a `PagedList`. */
interface Paged {
  more: Signal<ListEnd>;
  next: () => void;
}

/** The end of a list: the next page comes, there is none, or it failed and can be asked for again. */
@Component({
  selector: 'app-list-tail',
  imports: [IconDirective, TranslatePipe],
  template: `
    @switch (end()) {
      @case ('loading') {
        <p class="tail" role="status"><i class="spin"></i>{{ 'common.tips.loading' | translate }}</p>
      }
      @case ('end') {
        <p class="tail">{{ 'common.tips.noMore' | translate }}</p>
      }
      @case ('failed') {
        <button class="tail accent" (click)="again()">
          <svg icon="refresh" class="i-16"></svg>{{ 'common.tips.tapToRetry' | translate }}
        </button>
      }
    }
  `,
  styles: `
    /* Above an infinite scroll: a page that grows and shrinks at its end scrolls, and would ask on and on. */
    :host(.steady) {
      display: block;
      min-height: var(--vt-tap);
    }
  `,
})
export class ListTailComponent {
  readonly list = input<Paged>();
  /** For what is not a `PagedList`. */
  readonly state = input<ListEnd>('idle');
  readonly retry = output<void>();
  protected readonly end = computed(() => this.list()?.more() ?? this.state());

  protected again(): void {
    this.list()?.next();
    this.retry.emit();
  }
}
