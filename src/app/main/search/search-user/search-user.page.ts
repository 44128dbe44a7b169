import { Component, input } from '@angular/core';
import { userResults } from '../results/lists';
import { ResultsPage } from '../results/results-page';
import { RowsComponent } from '../results/rows.component';
import { UserRowComponent } from '../results/user-row.component';

/** People whose names or mottos hold the word. */
@Component({
  selector: 'app-search-user',
  imports: [RowsComponent, UserRowComponent],
  template: `
    <app-result-rows [list]="items" [keyword]="keyword()" [isOutdated]="isOutdated()">
      <ng-template let-user><app-user-row [user]="user" (opened)="setHistory()" /></ng-template>
    </app-result-rows>
  `,
})
export class SearchUserPage extends ResultsPage {
  readonly pageIndex = input(2);
  protected readonly items = userResults(this.keyword);
  protected readonly lists = [this.items];
}
