import { Component, contentChild, input, TemplateRef } from '@angular/core';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import type { PagedList } from '../../../utils/paged-list';
import { ResultsComponent } from './results.component';

/** A slide with rows of one kind, drawn by the template between its tags. */
@Component({
  selector: 'app-result-rows',
  imports: [LongListComponent, ResultsComponent],
  template: `
    <app-results [keyword]="keyword()" [isOutdated]="isOutdated()" [shape]="shape()">
      <app-long-list [list]="list()" [shape]="shape()" [row]="row()" [pull]="!!keyword()" />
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

  protected readonly row = contentChild.required<TemplateRef<{ $implicit: Row }>>(TemplateRef);
}
