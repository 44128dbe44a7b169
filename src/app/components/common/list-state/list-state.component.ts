import { Component, computed, effect, input, output, type Signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ListState } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { IconDirective } from '../icon/icon.directive';
import { NoDataComponent } from '../no-data/no-data.component';

export type ListFace = 'loading' | 'shown' | 'empty' | 'failed';

/** What is asked of a `PagedList`, whatever its rows are. */
interface Paged {
  items: Signal<readonly unknown[]>;
  state: Signal<ListState>;
  refusal?: Signal<string>;
  start: () => void;
}

/**
 * What stands in a list's place while it has no rows: the shape of what comes, nothing yet (with the next step between
 * the tags), or a failure with a way on.
 *   <app-list-state [list]="list" shape="post" />
 *   <app-list-state [state]="state()" (retry)="load()" />
 */
@Component({
  selector: 'app-list-state',
  imports: [IconDirective, NoDataComponent, TranslatePipe],
  templateUrl: './list-state.component.html',
  styleUrl: './list-state.component.css',
})
export class ListStateComponent {
  readonly list = input<Paged>();
  /** For what is not a `PagedList`. */
  readonly state = input<ListFace>('loading');
  /**
   * What a row looks like: a post, a person with a face, a picture with words beside it, a time over news, two cards, a
   * card of facts.
   */
  readonly shape = input<'post' | 'person' | 'media' | 'news' | 'twin' | 'card'>('person');
  readonly rows = input<number>();
  /** What an empty list says. */
  readonly msg = input<string | null | undefined>('');
  /** Why the server has refused it. */
  readonly refusal = input('');
  readonly retry = output<void>();

  protected readonly face = computed(() => {
    const list = this.list();
    return list ? faceOf(list) : this.state();
  });
  protected readonly bones = computed(() =>
    Array.from({ length: this.rows() ?? (['post', 'twin', 'card'].includes(this.shape()) ? 3 : 8) }),
  );

  constructor() {
    const token = stored('token');
    let before = token();
    // What an expired login was refused comes with the next one.
    effect(() => {
      const isNew = !!token() && token() !== before;
      before = token();
      if (isNew && untracked(this.face) === 'failed') untracked(() => this.again());
    });
  }

  protected again(): void {
    this.list()?.start();
    this.retry.emit();
  }
}

function faceOf({ items, state }: Paged): ListFace {
  if (items().length) return 'shown';
  if (state() === 'shown') return 'empty';
  return state() === 'failed' ? 'failed' : 'loading';
}
