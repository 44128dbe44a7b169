import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PostListComponent } from '../../../components/community/post-list.component';
import type { Post } from '../../../service/posts/post.service';
import type { PagedList } from '../../../utils/paged-list';

/** The posts under one tab of a circle's home. Those of a closed circle are for its members: the page says how to join. */
@Component({
  selector: 'app-group-detail-article',
  imports: [PostListComponent, NoDataComponent, TranslatePipe],
  template: `
    @if (isClosed()) {
      <app-no-data margin="40px 32px" [msg]="'community.group.label.selfCircleJoinedCanVisit' | translate" />
    } @else {
      <app-post-list [list]="list()" [pull]="false" />
    }
  `,
})
export class GroupDetailArticleComponent {
  readonly list = input.required<PagedList<Post>>();
  readonly isClosed = input(false);
}
