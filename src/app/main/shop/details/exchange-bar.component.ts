import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ScoreGoods } from '../../../../../contract/achievement/score_goods';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CommonService } from '../../../service/common.service';
import { grouped } from '../../../utils/grouped';
import { shownLanguage } from '../../../utils/shown-language';
import { priceOf } from '../price';
import type { PayConfirmInfo } from './popover-pay-comfirm.component';

interface Offer {
  label: PayConfirmInfo['label'];
  text: string;
  /** What is missing; "" when nothing is. */
  lack: string;
}

/** Why a card would bring its buyer nothing. */
const reasons = {
  photo: 'shop.label.freeAnyway',
  first: 'shop.label.firstIsFree',
  circle: 'shop.label.needsCircle',
  level: 'shop.label.highestLevel',
  signed: 'shop.label.missedNothing',
};

/** The end of a page of goods: its ways to pay, or why it can't be had. */
@Component({
  selector: 'app-exchange-bar',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (goods().status === '2') {
      <p class="warn-line">
        <svg icon="info" class="i-16"></svg>
        <span>
          @if (goods().needless; as reason) {
            {{ reasons[reason] | translate }}
          } @else {
            {{ 'shop.label.NotMeetingTheExchangeConditions' | translate }}{{ notice() }}
          }
        </span>
      </p>
    }
    <div class="buy">
      @if (goods().illustration) {
        <button type="button" class="btn soft" (click)="save.emit()">
          {{ 'shop.label.DownloadToAlbum' | translate }}
        </button>
      }
      @for (offer of offers(); track offer.label) {
        <button
          type="button"
          class="btn"
          [disabled]="isBusy() || !!offer.lack || goods().status === '2'"
          (click)="exchange.emit(offer.label)"
        >
          {{ offer.lack ? (offer.lack | translate) : offer.text }}
        </button>
      }
    </div>
  `,
  styles: `
    .warn-line {
      align-items: flex-start;
      height: auto;
      padding: 8px var(--vt-edge);
      line-height: var(--vt-lead-small);
    }
    .buy {
      flex-wrap: wrap;
      gap: 8px;
      padding-bottom: calc(8px + var(--ion-safe-area-bottom, 0px));
    }
    .btn {
      flex: 1 0 calc(50% - 4px);
      height: auto;
      min-height: 48px;
      padding: 4px 12px;
      white-space: normal;
    }
  `,
})
export class ExchangeBarComponent {
  private readonly common = inject(CommonService);
  readonly goods = input.required<ScoreGoods>();
  readonly isBusy = input(false);
  readonly exchange = output<PayConfirmInfo['label']>();
  readonly save = output<void>();

  protected readonly reasons = reasons;
  protected readonly offers = computed((): Offer[] => {
    shownLanguage();
    const { exchange_type, is_score, is_dianquan, needless, illustration } = this.goods();
    // Whoever has a picture saves it as often as he likes, and needs no second one.
    if (illustration) return [];
    if (needless) return [{ label: '', text: '', lack: 'shop.label.notNeeded' }];
    const { score, dianquan } = priceOf(this.goods());
    const text = (key: string) => this.common.getLangByPath(key);
    const points = grouped(score) + text('shop.label.score');
    const coins = grouped(dianquan) + text('shop.label.dianquan');
    const [noPoints, noCoins] = [is_score !== '1', is_dianquan !== '1'];
    const lacks = { score: noPoints ? 'shop.label.noScore' : '', dianquan: noCoins ? 'shop.label.noDianquan' : '' };
    const offer = (label: Offer['label'], price: string, lack: string): Offer => ({
      label,
      text: price + text('shop.label.exchangeEb'),
      lack,
    });
    switch (exchange_type) {
      case '1':
        return [offer('', points, lacks.score)];
      case '2':
        return [offer('', coins, lacks.dianquan)];
      case '3':
        return [
          offer('', `${coins}+${points}`, noPoints && noCoins ? 'shop.label.noBoth' : lacks.score || lacks.dianquan),
        ];
      default:
        return [offer('score', points, lacks.score), offer('dianquan', coins, lacks.dianquan)];
    }
  });

  /** The conditions that this reader doesn't fulfil; when he fulfils all, the goods are gone. */
  protected readonly notice = computed(() => {
    shownLanguage();
    const { is_level, level, is_qualification, is_real_name } = this.goods();
    const text = (key: string) => this.common.getLangByPath(key);
    const unmet = [
      is_level !== '1' && Number(level) > 0 && text('shop.label.levelNeeded').replace('{{level}}', level),
      is_qualification !== '1' && text('shop.label.qualificationNeeded'),
      is_real_name !== '1' && text('shop.label.realNameNeeded'),
    ].filter(Boolean);
    return unmet.join(text('shop.label.conditionJoint')) || text('shop.label.soldOut');
  });
}
