import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChartLine } from '../../../components/charts/chart.component';
import { TrendComponent } from '../../../components/charts/trend.component';
import type { RangedFigures } from '../../../utils/ranged-figures';
import { FiguresHelpComponent } from './figures-help.component';
import { rangeNames } from './ranges';

/** The section of a curve over the last days: `<app-ranged-trend [figures]="days" [labels]="names()" [lines]="lines()" />` */
@Component({
  selector: 'app-ranged-trend',
  imports: [FiguresHelpComponent, TranslatePipe, TrendComponent],
  template: `
    <app-trend
      [title]="'creator.analystic.dataTrendChart' | translate"
      [ranges]="ranges()"
      [selected]="figures().range()"
      [labels]="labels()"
      [lines]="lines()"
      [isSmooth]="isSmooth()"
      [state]="figures().state()"
      [refusal]="figures().refusal()"
      (chosen)="figures().load($event)"
      (retry)="figures().load()"
      ><app-figures-help
    /></app-trend>
  `,
})
export class RangedTrendComponent {
  readonly figures = input.required<RangedFigures<unknown>>();
  readonly labels = input.required<readonly string[]>();
  readonly lines = input.required<readonly ChartLine[]>();
  readonly isSmooth = input(false, { transform: booleanAttribute });
  protected readonly ranges = rangeNames();
}
