import { Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PayChannel } from '../../../../contract/members/deposit';
import { ChoiceRowComponent } from '../../components/common/choice-row/choice-row.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';

/** How a payment is made. Closes with `{ selected }`. */
@Component({
  selector: 'app-pay-channel-select',
  imports: [ChoiceRowComponent, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'wallet.text.payChannel' | translate"
      [label]="'wallet.text.finish' | translate"
      (confirmed)="finish()"
    >
      @if (chosen(); as chosen) {
        <div class="list" role="radiogroup" [attr.aria-label]="'wallet.text.payChannel' | translate">
          @for (channel of list(); track channel.payid) {
            <button choice="radio" [on]="isSame(channel, chosen)" (click)="this.chosen.set(channel)">
              <img src="assets/icon/countries/中国.svg" alt="" />
              {{ channel.cn_name }}
              <small>{{ channel.notice_text }}</small>
            </button>
          }
        </div>
      }
    </app-picker-frame>
  `,
  styles: `
    img {
      width: 24px;
      height: 18px;
      border-radius: 3px;
      object-fit: cover;
    }
  `,
})
export class PayChannelSelectPage {
  private readonly common = inject(CommonService);
  readonly list = input<readonly PayChannel[]>([]);
  readonly selected = input<PayChannel>();
  protected readonly chosen = linkedSignal(() => this.selected());

  /** An id may be a number here and its text there. */
  protected readonly isSame = (one: PayChannel, other: PayChannel) => String(one.payid) === String(other.payid);

  protected finish(): void {
    void this.common.closeModal({ selected: this.chosen() });
  }
}
