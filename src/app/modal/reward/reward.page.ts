import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { BalanceComponent } from '../../components/community/tips/balance.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { PostService } from '../../service/posts/post.service';
import { UcenterService } from '../../service/ucenter.service';

const amounts = [1, 5, 10, 20, 50, 100];

/** Requests without an answer, by post: a tip that is given again from a new dialog must not be paid again. */
const unanswered = new Map<string, string>();

/** Gold coins and some words for the author of a post. Closes with what was given. */
@Component({
  selector: 'app-reward',
  imports: [BalanceComponent, FormsModule, IconDirective, PageBarComponent, TranslatePipe, UserAvatarComponent],
  templateUrl: './reward.page.html',
  styleUrls: ['../sheet-form.css', './reward.page.css'],
})
export class RewardPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly posts = inject(PostService);
  private readonly ucenterService = inject(UcenterService);

  readonly aid = input('');
  protected readonly author = computed(() => this.posts.find(this.aid()));
  protected readonly amounts = amounts;
  protected readonly reward_value = signal(0);
  protected readonly words = signal('');

  /** The server pays a request once, however often it hears of it. */
  private readonly request_id = `${Date.now()} ${Math.random()}`;
  protected readonly isSending = signal(false);
  /** The server may have paid. Only the very same tip can be sent until that is known. */
  protected readonly isUnanswered = signal(false);
  private isClosed = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isClosed = true));
  }

  protected clickCountButton(amount: number): void {
    this.reward_value.set(amount);
  }

  protected doReward(): void {
    if (this.isSending()) return;
    const reward_value = this.reward_value();
    if (!reward_value) return this.refuse('modal.tips.rewardGreaterThan');
    if (!this.isUnanswered() && reward_value > parseInt(this.http.getUserinfo()?.dianquan ?? '', 10)) {
      return this.refuse('modal.tips.balanceLow');
    }
    const reward = { aid: this.aid(), reward_value, words: this.words().trim() };
    const end = (isUnanswered: boolean) => {
      this.isSending.set(false);
      this.isUnanswered.set(isUnanswered);
    };
    const request_id = unanswered.get(reward.aid) ?? this.request_id;
    this.isSending.set(true);
    this.http.post('?route=community/article/reward_to_author', { ...reward, request_id }).subscribe({
      next: ({ errcode }) => {
        unanswered.delete(reward.aid);
        end(false);
        if (errcode === '0') this.finish(reward);
      },
      error: () => {
        unanswered.set(reward.aid, request_id);
        end(true);
      },
    });
  }

  private finish(reward: object): void {
    this.common.openSuccessToast(this.common.getLangByPath('modal.tips.rewardSuccess'));
    this.ucenterService.updateUserinfo();
    if (!this.isClosed) void this.common.closeModal(reward);
  }

  private refuse(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}
