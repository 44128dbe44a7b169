import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FollowOrder, FollowOrderRule } from '../../../../../contract/trade/follow_order';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { PlayMoneyComponent } from '../../../components/trade-orders/play-money.component';
import { ruleWords } from '../../../components/trade-rules/subscription';
import { CommonService } from '../../../service/common.service';
import { lookedAt } from '../../../utils/looked-at';
import { diff, ruleText } from './rule-text';

/** One subscription: whose trades, what they have brought, and which of them are copied. */
@Component({
  selector: 'app-follow-order',
  imports: [IconDirective, PlayMoneyComponent, TranslatePipe, UserAvatarComponent],
  templateUrl: './follow-order.component.html',
  styleUrl: './follow-order.component.css',
  host: { class: 'group' },
})
export class FollowOrderComponent {
  private readonly common = inject(CommonService);
  readonly order = input.required<FollowOrder>();
  /** Its rules are shown. */
  readonly isOpen = input.required<boolean>();
  readonly unfolded = output<void>();
  readonly cancelled = output<void>();

  protected readonly wordsOf = (rule: FollowOrderRule) =>
    ruleWords(rule.operate, ruleText(rule), (key) => this.common.getLangByPath(key));
  protected readonly daysLeft = computed(() =>
    Math.max(0, diff((lookedAt(), Date.now() / 1000), this.order().etime) ?? 0),
  );
  protected readonly profit = computed(() => Number(this.order().profit));

  protected gotoTrader(): void {
    const { followed_uid, followed_account_id: id } = this.order();
    const config = { needlogin: false, fullscreen: true };
    this.common.gotoDetail(`tabs/ucenter/trade-home/${followed_uid}`, id ? { id } : null, config);
  }
}
