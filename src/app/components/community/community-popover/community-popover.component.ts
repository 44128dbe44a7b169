import { Component, computed, inject, input } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { type Post, PostService } from '../../../service/posts/post.service';
import { copyText } from '../../../utils/copy-text';
import { IconDirective } from '../../common/icon/icon.directive';
import type { IconName } from '../../common/icon/icons';
import { Blocking } from '../../people/blocking';
import { ReportFlow } from '../report-flow';

type Entry = [isShown: boolean, icon: IconName, label: string, run: () => unknown];

/**
 * What a reader can do with a post, in a small menu. It hands the work on and closes; open pages hear of the outcome on
 * the event bus.
 */
@Component({
  selector: 'app-community-popover',
  imports: [IconDirective],
  templateUrl: './community-popover.component.html',
  styleUrl: './community-popover.component.css',
  host: { class: 'menu' },
})
export class CommunityPopoverComponent {
  private readonly blocking = inject(Blocking);
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly posts = inject(PostService);
  private readonly reports = inject(ReportFlow);

  readonly item = input.required<Post>();
  readonly fromType = input<'community_detail'>();

  protected readonly entries = computed(() =>
    [...this.forReader(), ...this.forSharing(), ...this.forPeace()].filter(([isShown]) => isShown),
  );

  protected async choose([, , , run]: Entry): Promise<void> {
    run();
    await this.common.closePopover();
  }

  private forReader(): Entry[] {
    const { id, uid, attention_author, collect_article } = this.item();
    const isOther = !this.posts.isOwn(this.item());
    const service = this.communityService;
    return [
      [
        isOther && attention_author === '0',
        'follow',
        this.say('community.text.follow'),
        () => service.doAttention(uid),
      ],
      [
        isOther && attention_author === '1',
        'unfollow',
        this.say('community.text.cancelAttention'),
        () => service.cancelAttention(uid),
      ],
      [collect_article === '0', 'star', this.say('community.text.collection'), () => service.doCollect(id)],
      [collect_article === '1', 'star', this.say('community.text.cancelCollection'), () => service.cancelCollect(id)],
    ];
  }

  private forSharing(): Entry[] {
    const isPublished = this.item().status === '1';
    return [
      [isPublished, 'share', this.say('news.text.share'), () => this.doShare()],
      [isPublished, 'forward', this.say('community.text.forward'), () => this.inAppShare()],
    ];
  }

  private forPeace(): Entry[] {
    const { id, uid } = this.item();
    const isOwn = this.posts.isOwn(this.item());
    const service = this.communityService;
    return [
      [!isOwn, 'unhappy', this.say('community.text.uninterested'), () => service.uninterested(id)],
      [!isOwn, 'block', this.say('community.text.shield'), () => this.blocking.block(uid)],
      [true, 'link', this.say('community.text.copy'), () => this.copy()],
      [isOwn, 'trash', this.say('common.button.delete'), () => service.deleteArticle(id)],
      [
        !isOwn,
        'flag',
        this.say('community.text.report', 'community.group.label.posts'),
        () => this.reports.complain('post', id),
      ],
      [!isOwn, 'warn', this.say('community.text.report_user'), () => this.reports.reportUser(this.item())],
      [this.fromType() === 'community_detail', 'letters', this.say('common.label.fontSize'), () => this.inFontSet()],
    ];
  }

  private say(...keys: string[]): string {
    return keys.map((key) => this.common.getLangByPath(key)).join('');
  }

  private doShare(): void {
    this.posts.share(this.item());
  }

  private inAppShare(): void {
    if (this.posts.canInteract(this.item(), 'share')) this.common.inAppShare(this.item(), 'community_article');
  }

  private async copy(): Promise<void> {
    if (await copyText(new URL(this.item().share_url, location.href).href))
      this.common.openSuccessToast(this.say('common.tips.copied'));
    else this.common.openErrToast(this.say('common.tips.copyFailed'));
  }

  private async inFontSet(): Promise<void> {
    const { SetFontSizePage } = await import('../../../modal/set-font-size/set-font-size.page');
    const cssClass = 'modal-comments no-safe-area-top';
    await this.common.openModal({ component: SetFontSizePage, componentProps: {}, cssClass });
  }
}
