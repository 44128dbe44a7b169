import { Component, input } from '@angular/core';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CircleRowComponent } from '../results/circle-row.component';
import { circleResults } from '../results/lists';
import { ResultsPage } from '../results/results-page';
import { RowsComponent } from '../results/rows.component';

/** Groups that the word names or describes. */
@Component({
  selector: 'app-search-circle',
  imports: [CircleRowComponent, RowOfDirective, RowsComponent],
  template: `
    <app-result-rows [list]="items" [keyword]="keyword()" [isOutdated]="isOutdated()">
      <ng-template [rowOf]="items" let-group><app-circle-row [group]="group" (opened)="setHistory()" /></ng-template>
    </app-result-rows>
  `,
})
export class SearchCirclePage extends ResultsPage {
  readonly pageIndex = input(3);
  protected readonly items = circleResults(this.keyword);
  protected readonly lists = [this.items];
}
