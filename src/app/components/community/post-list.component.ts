import { Component, input } from '@angular/core';
import type { Post } from '../../service/posts/post.service';
import type { PagedList } from '../../utils/paged-list';
import { LongListComponent } from '../long-list/long-list.component';
import { RowOfDirective } from '../long-list/row-of.directive';
import { CommunityItemComponent } from './community-item/community-item.component';

/** A list of posts, however long: `<app-post-list [list]="posts" />` */
@Component({
  selector: 'app-post-list',
  imports: [CommunityItemComponent, LongListComponent, RowOfDirective],
  template: `
    <app-long-list [list]="list()" [pull]="pull()" [msg]="msg()">
      <ng-template [rowOf]="list()" let-post><app-community-item [data]="post" /></ng-template>
    </app-long-list>
  `,
  styles: ':host { display: block; }',
})
export class PostListComponent {
  readonly list = input.required<PagedList<Post>>();
  /** False where the page has a pull-to-refresh of its own, or several lists. */
  readonly pull = input(true);
  /** What an empty list says. */
  readonly msg = input('');
}
