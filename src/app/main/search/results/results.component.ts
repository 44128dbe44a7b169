import { Component, effect, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';

/** The frame of a slide: its results begin at the top for each word. */
@Component({
  selector: 'app-results',
  imports: [IonContent, ListStateComponent, NoDataComponent],
  template: `
    <ion-content>
      @if (isOutdated()) {
        <app-list-state [shape]="shape()" />
      } @else if (!keyword()) {
        <app-no-data />
      }
      <div [hidden]="isOutdated() || !keyword()"><ng-content /></div>
    </ion-content>
  `,
  styles: ':host { display: contents; }',
})
export class ResultsComponent {
  readonly keyword = input.required<string>();
  readonly isOutdated = input(false);
  readonly shape = input<'post' | 'person' | 'media'>('person');

  private readonly content = viewChild.required(IonContent);

  constructor() {
    effect(() => {
      if (this.keyword()) void this.content().scrollToTop(0);
    });
  }
}
