import { Component, input } from '@angular/core';
import { CommunityItemComponent } from '../../../components/community/community-item/community-item.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { postResults } from '../results/lists';
import { ResultsPage } from '../results/results-page';
import { RowsComponent } from '../results/rows.component';

/** Posts in which the word stands. */
@Component({
  selector: 'app-search-article',
  imports: [CommunityItemComponent, RowOfDirective, RowsComponent],
  template: `
    <app-result-rows shape="post" [list]="items" [keyword]="keyword()" [isOutdated]="isOutdated()">
      <ng-template [rowOf]="items" let-post><app-community-item [data]="post" (click)="setHistory()" /></ng-template>
    </app-result-rows>
  `,
})
export class SearchArticlePage extends ResultsPage {
  readonly pageIndex = input(1);
  protected readonly items = postResults(this.keyword);
  protected readonly lists = [this.items];
}
