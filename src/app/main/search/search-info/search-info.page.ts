import { Component, input } from '@angular/core';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { NewsItemComponent } from '../../../components/news/news-item/news-item.component';
import { newsResults } from '../results/lists';
import { ResultsPage } from '../results/results-page';
import { RowsComponent } from '../results/rows.component';

/** News in which the word stands. */
@Component({
  selector: 'app-search-info',
  imports: [NewsItemComponent, RowOfDirective, RowsComponent],
  template: `
    <app-result-rows shape="media" [list]="items" [keyword]="keyword()" [isOutdated]="isOutdated()">
      <ng-template [rowOf]="items" let-news><app-news-item [data]="news" (click)="setHistory()" /></ng-template>
    </app-result-rows>
  `,
})
export class SearchInfoPage extends ResultsPage {
  readonly pageIndex = input(4);
  protected readonly items = newsResults(this.keyword);
  protected readonly lists = [this.items];
}
