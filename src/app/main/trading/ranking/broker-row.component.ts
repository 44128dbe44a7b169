import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradingBank } from '../../../../../contract/trade/company_recommond';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { GroupedPipe } from '../../../pipes/grouped.pipe';

/** A broker, inside a row: `<button class="cell two"><app-broker [company]="company" /></button>` */
@Component({
  selector: 'app-broker',
  imports: [GroupedPipe, IconDirective, TranslatePipe],
  template: `
    @let broker = company();
    <img alt="" [src]="broker.cover" />
    <span class="grow">
      <b class="cut">{{ broker.name }}</b>
      <small class="num">
        <span>{{ 'ranking.text.supervise' | translate }}: {{ broker.regulator }}</span>
        <span>{{ 'ranking.text.minimumDeposit' | translate }}: {{ broker.recharge_limit || 0 | grouped }}</span>
      </small>
    </span>
    <svg icon="next" class="i-16 go"></svg>
  `,
  styles: `
    :host {
      display: contents;
    }
    img {
      width: 44px;
      height: 44px;
      border-radius: var(--vt-radius);
    }
    .grow {
      padding-block: 8px;
    }
    b {
      display: block;
      font-weight: var(--vt-weight);
    }
    small {
      display: flex;
      flex-wrap: wrap;
      gap: 0 12px;
    }
  `,
})
export class BrokerRowComponent {
  readonly company = input.required<TradingBank>();
}
