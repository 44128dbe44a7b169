import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Broker, TradingBank } from '../../../../contract/trade/company_recommond';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';

/** With which broker somebody has his account. A tap on one closes the dialog. */
@Component({
  selector: 'app-select-borker',
  imports: [ListStateComponent, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame [hasConfirm]="false" [title]="'modal.title.selectBroker' | translate">
      @for (broker of list.items(); track broker.id) {
        <button type="button" class="cell two" (click)="choose(broker)">
          <img class="cov" alt="" [src]="broker.cover" />
          <span class="grow">
            <b class="cut">{{ broker.name }}</b>
            <small class="cut">{{ broker.code }} · {{ broker.regulator }}</small>
          </span>
        </button>
      } @empty {
        <app-list-state [list]="list" />
      }
    </app-picker-frame>
  `,
  styles: `
    .cov {
      --s: 40px;
    }
    .cell {
      --from: 68px;
      padding-inline: var(--vt-edge);
    }
  `,
})
export class SelectBorkerPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly list = new PagedList<TradingBank>({
    idOf: ({ id }) => id,
    load: (page) => this.http.post('?route=trade/company_recommond/get', { page, pageSize: 100 }),
  });

  constructor() {
    this.list.start();
  }

  protected choose({ code, name }: TradingBank): void {
    void this.common.closeModal<Broker>({ code, name });
  }
}
