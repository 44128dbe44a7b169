import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LayerComponent } from '../../../components/common/layer/layer.component';
import type { PayConfirmInfo } from './popover-pay-comfirm.component';

/** What was paid for is there, and this is the way to it. */
@Component({
  selector: 'app-popover-pay-success',
  imports: [LayerComponent, TranslatePipe],
  template: `
    @if (showPopover()) {
      <app-layer (closed)="hide.emit()">
        <div class="alert">
          <h3>{{ 'shop.label.exchange' | translate }}{{ 'shop.label.success' | translate }}</h3>
          <p>{{ 'shop.label.checkProduct' | translate }}</p>
          <div class="row">
            <button type="button" (click)="hide.emit()">{{ 'shop.label.cancel' | translate }}</button>
            <button type="button" (click)="success.emit()">{{ 'shop.label.ViewNow' | translate }}</button>
          </div>
        </div>
      </app-layer>
    }
  `,
})
export class PaySuccessPopoverComponent {
  readonly data = input<PayConfirmInfo>();
  readonly showPopover = input(false);
  readonly hide = output<void>();
  readonly success = output<void>();
}
