import { Component, contentChild, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import type { PagedList } from '../../../utils/paged-list';
import { ResultsComponent } from './results.component';

/** A slide with rows of one kind, drawn by the template between its tags. */
@Component({
  selector: 'app-result-rows',
  imports: [LongListComponent, ResultsComponent, TranslatePipe],
  template: `
    <app-results [keyword]="keyword()" [isOutdated]="isOutdated()" [shape]="shape()">
      <app-long-list
        [list]="list()"
        [shape]="shape()"
        [row]="row()"
        [pull]="!!keyword()"
        [msg]="'common.tips.nodata' | translate"
      />
    </app-results>
  `,
  styles: `
    :host {
      --from: 68px;
      display: contents;
    }
  `,
})
export class RowsComponent<Row extends object> {
  readonly list = input.required<PagedList<Row>>();
  readonly keyword = input.required<string>();
  readonly isOutdated = input(false);
  readonly shape = input<'post' | 'person' | 'media'>('person');

  protected readonly row = contentChild.required<RowOfDirective<Row>>(RowOfDirective);
}
