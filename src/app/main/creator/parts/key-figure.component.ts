import { Component, input } from '@angular/core';
import { TodayComponent } from '../../../components/charts/today.component';
import { GroupedPipe } from '../../../pipes/grouped.pipe';

/** A total of `.cards-4`, and by how much today differs from yesterday. */
@Component({
  selector: 'app-key-figure',
  imports: [GroupedPipe, TodayComponent],
  template: `
    {{ label() }}
    <b>{{ total() | grouped }}</b>
    @if (today() !== undefined) {
      <app-today isSize label="creator.label.today" [change]="change()" />
    }
  `,
  styles: `
    :host {
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class KeyFigureComponent {
  readonly label = input.required<string>();
  readonly total = input.required<string>();
  readonly today = input<string | number>();
  readonly yesterday = input<string | number>();
  protected readonly change = () => Number(this.today() ?? 0) - Number(this.yesterday() ?? 0);
}
