import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type ListFace, ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { CommunityItemComponent } from '../../../components/community/community-item/community-item.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { NewsItemComponent } from '../../../components/news/news-item/news-item.component';
import { EventService } from '../../../service/event.service';
import type { Gesture } from '../../../utils/paged-list';
import { CircleRowComponent } from '../results/circle-row.component';
import { FoundUserComponent } from '../results/found-user.component';
import { circleResults, newsResults, postResults, userResults } from '../results/lists';
import { ResultsPage } from '../results/results-page';
import { ResultsComponent } from '../results/results.component';
import { SectionComponent } from '../results/section.component';

/** The best results of each kind, with a way to all of them. */
@Component({
  selector: 'app-search-all',
  imports: [
    CircleRowComponent,
    CommunityItemComponent,
    FoundUserComponent,
    ListStateComponent,
    NewsItemComponent,
    PullComponent,
    ResultsComponent,
    SectionComponent,
    TranslatePipe,
  ],
  templateUrl: './search-all.page.html',
})
export class SearchAllPage extends ResultsPage {
  private readonly events = inject(EventService);

  readonly pageIndex = input(0);
  protected readonly postData = postResults(this.keyword, 3);
  protected readonly userDataList = userResults(this.keyword, '3');
  protected readonly groupData = circleResults(this.keyword, '3');
  protected readonly infoData = newsResults(this.keyword, 3);
  protected readonly lists = [this.postData, this.userDataList, this.groupData, this.infoData];

  /** What stands in place of all sections, once none of them has anything to wait for. */
  protected readonly face = computed<ListFace>(() => {
    const states = this.lists.map((list) => (list.items().length ? 'filled' : list.state()));
    if (states.some((state) => state === 'filled' || state === 'loading')) return 'shown';
    return states.includes('failed') ? 'failed' : 'empty';
  });

  protected goSlide(index: number): void {
    this.events.setSearchStatus({ ...this.events.searchStatus, index });
  }

  protected doRefresh(gesture?: Gesture): void {
    this.postData.refresh(gesture);
    for (const list of [this.userDataList, this.groupData, this.infoData]) list.refresh();
  }
}
