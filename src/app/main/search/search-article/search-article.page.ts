import { Component, input } from '@angular/core';
import { CommunityListComponent } from '../../../components/community-list/community-list.component';
import { CommunityItemComponent } from '../../../components/community/community-item/community-item.component';
import { postResults } from '../results/lists';
import { ResultsPage } from '../results/results-page';
import { ResultsComponent } from '../results/results.component';

/** Posts in which the word stands. */
@Component({
  selector: 'app-search-article',
  imports: [CommunityItemComponent, CommunityListComponent, ResultsComponent],
  template: `
    <app-results shape="post" [keyword]="keyword()" [isOutdated]="isOutdated()" (refreshed)="items.refresh($event)">
      <app-community-list [list]="items">
        <ng-template let-post><app-community-item [data]="post" (click)="setHistory()" /></ng-template>
      </app-community-list>
    </app-results>
  `,
})
export class SearchArticlePage extends ResultsPage {
  readonly pageIndex = input(1);
  protected readonly items = postResults(this.keyword);
  protected readonly lists = [this.items];
}
