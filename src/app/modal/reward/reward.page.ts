import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { PayBarComponent } from '../../components/paying/pay-bar.component';
import { Paying } from '../../components/paying/paying';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';
import { PostService } from '../../service/posts/post.service';

const amounts = [1, 5, 10, 20, 50, 100];

/** Gold coins and some words for the author of a post. Closes with what was given. */
@Component({
  selector: 'app-reward',
  imports: [FormsModule, IconDirective, PageBarComponent, PayBarComponent, TranslatePipe, UserAvatarComponent],
  templateUrl: './reward.page.html',
  styleUrls: ['../sheet-form.css', './reward.page.css'],
})
export class RewardPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly posts = inject(PostService);

  readonly aid = input('');
  protected readonly author = computed(() => this.posts.find(this.aid()));
  protected readonly amounts = amounts;
  protected readonly reward_value = signal(0);
  protected readonly words = signal('');
  protected readonly paying = new Paying();
  private readonly form = new KeptForm();

  ngOnInit(): void {
    this.form.follow(`tip for ${this.aid()}`, [this.reward_value, this.words]);
  }

  protected clickCountButton(amount: number): void {
    this.reward_value.set(amount);
  }

  protected async doReward(): Promise<void> {
    const coins = this.reward_value();
    if (!coins) {
      this.common.openErrToast(this.common.getLangByPath('modal.tips.rewardGreaterThan'));
      return;
    }
    const reward = { aid: this.aid(), reward_value: coins, words: this.words().trim() };
    const answer = await this.paying.pay({
      what: `tip ${reward.aid}`,
      coins,
      send: (request_id) => this.http.post('?route=community/article/reward_to_author', { ...reward, request_id }),
      done: 'modal.tips.rewardSuccess',
    });
    if (!answer) return;
    this.form.end();
    this.paying.close(reward);
  }
}
