import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeMessage, TradeMessageType } from '../../../../../contract/common/message';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CommonService } from '../../../service/common.service';
import { InlineButtonComponent } from '../inline-button.component';
import { NoticeRowComponent } from '../notice-row.component';
import { ReadMarks } from '../read-marks';

const labels: Partial<Record<string, string>> = {
  cancel_follow_order: 'ucenter.label.cancel_follow_order',
  followed_order_begin: 'ucenter.label.followed_order_begin',
  trade_open: 'ucenter.label.trade_open',
  trade_open_success: 'ucenter.label.trade_open_success',
  trade_open_fail: 'ucenter.label.trade_open_fail',
  trade_close: 'ucenter.label.trade_close',
  trade_close_success: 'ucenter.label.trade_close_success',
  trade_close_fail: 'ucenter.label.trade_close_fail',
  trade_close_success_by_user: 'ucenter.label.trade_close_success_by_user',
  un_follow_FTP_buy: 'ucenter.label.un_follow_FTP_buy',
  un_follow_FTP_sell: 'ucenter.label.un_follow_FTP_sell',
  un_follow_UFL: 'ucenter.label.un_follow_UFL',
  un_follow_SYMBOL: 'ucenter.label.un_follow_SYMBOL',
  trade_server_error: 'ucenter.label.trade_server_error',
} satisfies Record<TradeMessageType, string>;

/** What became of a copied trade. Its words lead to the subscriptions; a tap anywhere marks it read. */
@Component({
  selector: 'app-trade-notice',
  imports: [InlineButtonComponent, NoticeRowComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @let notice = data();
    <app-notice-row exact [time]="label() ? notice.create_time : ''" [isUnread]="isUnread()" (click)="setMsgRead()">
      <app-user-avatar face [width]="42" [height]="42" [avatar]="notice.mzqheadimg" />
      @if (label(); as label) {
        <p class="what num">
          [{{ notice.follow_order_id }}]&nbsp;{{ label | translate }}
          @if (notice.order; as order) {
            <b>
              {{ order.symbol }} {{ (order.order_direction === 'sell' ? sell : buy) | translate }} {{ order.lots }}
              {{ 'community.text.hand' | translate }} @ {{ order.price }}
            </b>
          }
          <app-inline-button class="accent" (click)="goMsgTarget()">
            {{ 'ucenter.label.ClickToViewDetails' | translate }}
          </app-inline-button>
        </p>
      }
    </app-notice-row>
  `,
  styles: `
    .accent {
      white-space: nowrap;
    }
    b {
      display: block;
    }
  `,
})
export class TradeNoticeComponent {
  private readonly common = inject(CommonService);
  private readonly marks = inject(ReadMarks);

  readonly data = input.required<TradeMessage>();

  protected readonly isUnread = computed(() => this.marks.isUnread('trade_message', this.data()));
  protected readonly buy = 'community.text.buy';
  protected readonly sell = 'community.text.sell';
  protected readonly label = computed(() => labels[this.data().type]);

  protected setMsgRead(): void {
    void this.marks.setMsgRead('trade_message', this.data());
  }

  protected goMsgTarget(): void {
    const name = this.common.getLangByPath('ucenter.title.subscribeOrders');
    this.common.gotoDetail('/tabs/ucenter/trade/subscribe-orders', { id: this.data().follow_order_id }, { name });
  }
}
