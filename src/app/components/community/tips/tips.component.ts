import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { BodyOf } from '../../../../../contract';
import type { RewardListEntry } from '../../../../../contract/community/article';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { type Post, PostService } from '../../../service/posts/post.service';
import { PagedList } from '../../../utils/paged-list';
import { IconDirective } from '../../common/icon/icon.directive';
import { followPeople } from '../../people/people';
import { RankMarkComponent } from './rank-mark.component';

/** As many as fit beside one another; the ranking has them all. */
const shown = 5;
const noteFrom = 4;

/** Who has tipped the author of a post, and the button to do so too. */
@Component({
  selector: 'app-post-tips',
  imports: [IconDirective, MzqheadPipe, RankMarkComponent, TranslatePipe],
  templateUrl: './tips.component.html',
  styleUrl: './tips.component.css',
  host: { '[hidden]': 'isOwn() && !tippers().length' },
})
export class TipsComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly posts = inject(PostService);
  readonly post = input.required<Post>();

  private readonly record = this.posts.watch(this.post);
  protected readonly isOwn = computed(() => this.posts.isOwn(this.record()));
  private readonly aid = computed(() => this.record().id);
  /** Who buys a post may stand among its tippers then. */
  private readonly isBought = computed(() => this.record().is_buy);

  protected readonly count = signal(0);
  protected readonly hasMore = computed(() => this.count() > noteFrom);
  private readonly rewards = new PagedList<RewardListEntry>({
    idOf: ({ uid }) => uid,
    load: (page) =>
      this.http
        .post('?route=community/article/user_reward', { aid: this.aid(), page, pageSize: 20 })
        .pipe(tap(({ errcode, count }) => errcode === '0' && this.count.set(Number(count) || 0))),
  });
  protected readonly tippers = computed(() => this.rewards.items().slice(0, shown));

  constructor() {
    followPeople(this.rewards);
    effect(() => {
      this.aid();
      this.isBought();
      untracked(() => this.loadRewardData());
    });
  }

  protected gotoRewardList(): void {
    const name = this.common.getLangByPath('community.title.rewardRanking');
    this.common.gotoDetail(`community/reward-list/${this.aid()}`, null, { fullscreen: true, name });
  }

  protected async sponsor(): Promise<void> {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    if (this.posts.isOwn(this.record())) {
      this.common.openErrToast(this.common.getLangByPath('community.resMsg.rewardYourself'));
      return;
    }
    const { RewardPage } = await import('../../../modal/reward/reward.page');
    const componentProps = { aid: this.aid() };
    await this.common.openModal(
      { component: RewardPage, componentProps, cssClass: 'modal-80 no-safe-area-top' },
      ({ data }: DialogAnswer<Omit<BodyOf<'community/article/reward_to_author'>, 'request_id'>>) =>
        data && this.loadRewardData(),
    );
  }

  private loadRewardData(): void {
    this.rewards.start();
  }
}
