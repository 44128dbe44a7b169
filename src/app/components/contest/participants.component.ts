/*
 * Ties one `Participants` object to the card with a record and the card with a curve. Both are in
 * the template all the time and draw themselves by their own flag. A retry loads whichever record
 * is on the card, the reader's own or the tapped one.
 */
import { Component, input } from '@angular/core';
import type { Participants } from './participants';
import { RankChartComponent } from './rank-chart.component';
import { RankDetailComponent } from './rank-detail.component';

/** Both cards of a page that ranks people. */
@Component({
  selector: 'app-participants',
  imports: [RankChartComponent, RankDetailComponent],
  template: `
    @let cards = of();
    <app-rank-detail
      [showPopover]="cards.showPopover()"
      [data]="cards.targetData()"
      [state]="cards.shown().state()"
      (retry)="cards.shown().load()"
      (hide)="cards.hidePopover()"
    />
    <app-rank-chart
      [showPopover]="cards.showPopoverChart()"
      [data]="cards.chartData()"
      [code]="cards.planCode"
      (hide)="cards.hidePopoverChart()"
    />
  `,
})
export class ParticipantsComponent {
  readonly of = input.required<Participants>();
}
