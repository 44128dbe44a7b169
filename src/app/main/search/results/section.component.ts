import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import type { PagedList } from '../../../utils/paged-list';

/**
 * What stands under a title; with a list only while that has rows, and their shape while they are on their way. A button
 * marked with `end` stands at the end of the title.
 */
@Component({
  selector: 'app-search-section',
  imports: [IconDirective, ListStateComponent, TranslatePipe],
  template: `
    @if (!list() || list()?.items()?.length) {
      <h2 class="title">
        {{ title() }}<ng-content select="[end]" />
        @if (hasMore()) {
          <button class="tap side" (click)="more.emit()">
            {{ 'community.group.label.more' | translate }}<svg icon="next" class="i-16"></svg>
          </button>
        }
      </h2>
      <ng-content />
    } @else if (list()?.state() === 'loading') {
      <app-list-state [shape]="shape()" [rows]="shape() === 'post' ? 1 : 3" />
    }
  `,
  styleUrl: './section.component.css',
  host: { '[class.flat]': "shape() !== 'post'" },
})
export class SectionComponent<Row> {
  readonly list = input<PagedList<Row>>();
  readonly title = input.required<string>();
  readonly shape = input<'post' | 'person' | 'media'>('person');
  readonly hasMore = input(false, { transform: booleanAttribute });
  readonly more = output<void>();
}
