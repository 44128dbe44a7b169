import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LayerComponent } from '../../../components/common/layer/layer.component';
import { GroupedPipe } from '../../../pipes/grouped.pipe';

export interface PayConfirmInfo {
  name: string;
  exchange_type: '1' | '2' | '3' | '4';
  /** What the user has chosen to pay with, where he can. */
  label: '' | 'score' | 'dianquan';
  score: number;
  dianquan: number;
}

/** Asks before points or coins are spent. */
@Component({
  selector: 'app-popover-pay-comfirm',
  imports: [GroupedPipe, LayerComponent, TranslatePipe],
  template: `
    @if (showPopover() && data(); as info) {
      <app-layer [isHeld]="isBusy()" (closed)="hide.emit()">
        <div class="alert">
          <h3>{{ 'shop.label.makeSurePay' | translate }}</h3>
          <p>
            @let coins = withCoins() ? (info.dianquan | grouped) + ('shop.label.dianquan' | translate) : '';
            @let points = withPoints() ? (info.score | grouped) + ('shop.label.score' | translate) : '';
            {{ 'shop.label.AreYouSureYouWantToUse' | translate
            }}<b>{{ coins }}{{ coins && points && ' + ' }}{{ points }}</b
            >{{ 'shop.label.comma' | translate }}{{ 'shop.label.toExchange' | translate }}<b>{{ info.name }}</b
            >?
          </p>
          @if (isUnanswered()) {
            <p role="status">{{ 'community.text.rewardUnanswered' | translate }}</p>
          }
          <div class="row">
            <button type="button" [disabled]="isBusy()" (click)="hide.emit()">
              {{ 'shop.label.cancel' | translate }}
            </button>
            <button type="button" [disabled]="isBusy()" (click)="next.emit()">
              @if (isBusy()) {
                <i class="spin"></i>
              }
              {{ 'shop.label.result' | translate }}
            </button>
          </div>
        </div>
      </app-layer>
    }
  `,
})
export class PayComfirmPopoverComponent {
  readonly data = input<PayConfirmInfo>();
  readonly showPopover = input(false);
  readonly isBusy = input(false);
  /** It may be paid already. */
  readonly isUnanswered = input(false);
  readonly hide = output<void>();
  readonly next = output<void>();

  protected readonly withCoins = computed(() => this.isPaidWith('dianquan', '2'));
  protected readonly withPoints = computed(() => this.isPaidWith('score', '1'));

  private isPaidWith(label: 'score' | 'dianquan', type: '1' | '2'): boolean {
    const info = this.data();
    return info?.exchange_type === '4'
      ? info.label === label
      : info?.exchange_type === type || info?.exchange_type === '3';
  }
}
