import { Component, input } from '@angular/core';
import { CircleRowComponent } from '../results/circle-row.component';
import { circleResults } from '../results/lists';
import { ResultsPage } from '../results/results-page';
import { RowsComponent } from '../results/rows.component';

/** Groups that the word names or describes. */
@Component({
  selector: 'app-search-circle',
  imports: [CircleRowComponent, RowsComponent],
  template: `
    <app-result-rows [list]="items" [keyword]="keyword()" [isOutdated]="isOutdated()">
      <ng-template let-group><app-circle-row [group]="group" (opened)="setHistory()" /></ng-template>
    </app-result-rows>
  `,
})
export class SearchCirclePage extends ResultsPage {
  readonly pageIndex = input(3);
  protected readonly items = circleResults(this.keyword);
  protected readonly lists = [this.items];
}
