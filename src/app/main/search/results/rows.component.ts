import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, TemplateRef } from '@angular/core';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { ListTailComponent } from '../../../components/common/list-tail/list-tail.component';
import type { PagedList } from '../../../utils/paged-list';
import { ResultsComponent } from './results.component';

/** A slide with rows of one kind, drawn by the template between its tags; scrolling brings more. */
@Component({
  selector: 'app-result-rows',
  imports: [
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    ListStateComponent,
    ListTailComponent,
    NgTemplateOutlet,
    ResultsComponent,
  ],
  template: `
    <app-results
      [keyword]="keyword()"
      [isOutdated]="isOutdated()"
      [shape]="shape()"
      (refreshed)="list().refresh($event)"
    >
      <div class="rows">
        @for (entry of list().items(); track entry) {
          <ng-container [ngTemplateOutlet]="row()" [ngTemplateOutletContext]="{ $implicit: entry }" />
        }
      </div>
      @if (!list().items().length) {
        <app-list-state [list]="list()" [shape]="shape()" />
      } @else if (list().more() === 'failed') {
        <app-list-tail [list]="list()" />
      }
      <ion-infinite-scroll threshold="2000px" (ionInfinite)="list().next($event)">
        <ion-infinite-scroll-content loadingSpinner="bubbles" loadingText="Loading more data..." />
      </ion-infinite-scroll>
    </app-results>
  `,
  styles: ':host { display: contents; } .rows { background: var(--vt-card); }',
})
export class RowsComponent<Row> {
  readonly list = input.required<PagedList<Row>>();
  readonly keyword = input.required<string>();
  readonly isOutdated = input(false);
  readonly shape = input<'person' | 'media'>('person');

  protected readonly row = contentChild.required<TemplateRef<{ $implicit: Row }>>(TemplateRef);
}
