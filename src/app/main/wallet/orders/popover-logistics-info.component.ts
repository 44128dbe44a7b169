import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LayerComponent } from '../../../components/common/layer/layer.component';

/** Who brings a parcel, and under which number. */
@Component({
  selector: 'app-popover-logistics-info',
  imports: [LayerComponent, TranslatePipe],
  template: `
    @if (showPopover()) {
      <app-layer (closed)="hide.emit()">
        <div class="alert">
          <p>
            {{ 'shop.label.logisticsCompany' | translate }}{{ 'common.label.colon' | translate }}{{ data()?.company
            }}<br />
            {{ 'shop.label.oderNum' | translate }}{{ 'common.label.colon' | translate
            }}<b class="num">{{ data()?.number }}</b>
          </p>
          <div class="row">
            <button type="button" (click)="hide.emit()">{{ 'shop.label.close' | translate }}</button>
          </div>
        </div>
      </app-layer>
    }
  `,
  styles: `
    p {
      padding-top: 20px;
      overflow-wrap: anywhere;
    }
    b {
      user-select: text;
    }
  `,
})
export class LogisticsInfoPopoverComponent {
  readonly data = input<{ company: string; number: string }>();
  readonly showPopover = input(false);
  readonly hide = output<void>();
}
