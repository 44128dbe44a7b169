import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../icon/icon.component';
import { NoDataComponent } from '../no-data/no-data.component';

export type ListFace = 'loading' | 'shown' | 'empty' | 'failed';

/**
 * What stands in a list's place while it has no rows: the shape of what comes, nothing yet (with the next step between
 * the tags), or a failure with a way on.
 *   <app-list-state [state]="state()" shape="post" (retry)="load()" />
 */
@Component({
  selector: 'app-list-state',
  imports: [IconComponent, NoDataComponent, TranslatePipe],
  templateUrl: './list-state.component.html',
  styleUrl: './list-state.component.css',
})
export class ListStateComponent {
  readonly state = input.required<ListFace>();
  /** What a row of the list looks like: a post, a person with a face, or a picture with words beside it. */
  readonly shape = input<'post' | 'person' | 'media'>('person');
  readonly rows = input<number>();
  /** What an empty list says. */
  readonly msg = input<string | null | undefined>('');
  readonly retry = output<void>();

  protected readonly bones = computed(() => Array.from({ length: this.rows() ?? (this.shape() === 'post' ? 3 : 8) }));
}
