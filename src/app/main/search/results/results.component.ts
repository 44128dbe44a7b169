import { Component, effect, input, output, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import type { Gesture } from '../../../utils/paged-list';

/** The frame of a slide: its results can be pulled anew, and begin at the top for each word. */
@Component({
  selector: 'app-results',
  imports: [IonContent, IonRefresher, IonRefresherContent, ListStateComponent, NoDataComponent, TranslatePipe],
  template: `
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="refreshed.emit($event)">
        <ion-refresher-content
          pullingIcon="chevron-down-outline"
          refreshingSpinner="lines"
          [pullingText]="'common.label.refresh' | translate"
        />
      </ion-refresher>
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
  readonly refreshed = output<Gesture>();

  private readonly content = viewChild.required(IonContent);

  constructor() {
    effect(() => {
      if (this.keyword()) void this.content().scrollToTop(0);
    });
  }
}
