import { Component, input } from '@angular/core';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { FoundUserComponent } from '../results/found-user.component';
import { userResults } from '../results/lists';
import { ResultsPage } from '../results/results-page';
import { RowsComponent } from '../results/rows.component';

/** People whose names or mottos hold the word. */
@Component({
  selector: 'app-search-user',
  imports: [FoundUserComponent, RowOfDirective, RowsComponent],
  template: `
    <app-result-rows [list]="items" [keyword]="keyword()" [isOutdated]="isOutdated()">
      <ng-template [rowOf]="items" let-user><app-found-user [user]="user" (opened)="setHistory()" /></ng-template>
    </app-result-rows>
  `,
})
export class SearchUserPage extends ResultsPage {
  readonly pageIndex = input(2);
  protected readonly items = userResults(this.keyword);
  protected readonly lists = [this.items];
}
