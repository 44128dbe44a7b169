import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ShowOffOrder } from '../../../../../contract/community/article';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';

/** A trade that its author shows with a post. */
@Component({
  selector: 'app-order',
  imports: [DateFormatPipe, TranslatePipe],
  templateUrl: './order.component.html',
  styles: ':host { display: block; }',
  host: { class: 'block order' },
})
export class OrderComponent {
  readonly order = input.required<ShowOffOrder>();

  /** "0" is a price that isn't set. */
  protected price(value: string): string {
    return Number(value) ? value : '—';
  }
}
