/*
 * Gives the two uses of the followers chart selectors of their own: each wrapper passes the
 * trader's `uid` on and fixes `isIncome`, false for the number of followers and true for their
 * income.
 */
import { Component, input } from '@angular/core';
import { FollowersChartComponent } from './followers-chart.component';

/** How many people copy a trader. */
@Component({
  selector: 'app-subscribe-chart',
  imports: [FollowersChartComponent],
  template: '<app-followers-chart [uid]="uid()" [isIncome]="false" />',
})
export class SubscribeChartComponent {
  readonly uid = input.required<string>();
}

/** What his signals have brought them. */
@Component({
  selector: 'app-subscribe-total-chart',
  imports: [FollowersChartComponent],
  template: '<app-followers-chart [uid]="uid()" [isIncome]="true" />',
})
export class SubscribeTotalChartComponent {
  readonly uid = input.required<string>();
}
