import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContestOrder } from '../../../../../contract/cms/plan_join';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { SlipComponent } from '../../../components/contest/slip.component';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';

/** One order of a contest with all that is known of it, on a card over the page. */
@Component({
  selector: 'app-order-detail',
  imports: [MomentFormatPipe, NoDataComponent, SlipComponent, TranslatePipe],
  templateUrl: './order-detail.component.html',
  styleUrl: './order-detail.component.css',
})
export class OrderDetailComponent {
  readonly showPopover = input(false);
  readonly data = input<ContestOrder>();
  readonly hide = output<void>();

  protected readonly shown = computed(() => (this.data()?.uid ? this.data() : undefined));
}
