import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContestOrder } from '../../../../../contract/cms/plan_join';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { SlipComponent } from '../../../components/contest/slip.component';
import { formatDate } from '../../../utils/dates';

/** One order of a contest with all that is known of it, on a card over the page. */
@Component({
  selector: 'app-order-detail',
  imports: [NoDataComponent, SlipComponent, TranslatePipe],
  templateUrl: './order-detail.component.html',
  styleUrl: './order-detail.component.css',
})
export class OrderDetailComponent {
  readonly showPopover = input(false);
  readonly data = input<ContestOrder>();
  readonly hide = output<void>();

  protected readonly shown = computed(() => (this.data()?.uid ? this.data() : undefined));

  protected timeText(seconds: string): string {
    return formatDate(new Date(Number(seconds) * 1000), 'yyyy-MM-dd hh:mm:ss');
  }
}
