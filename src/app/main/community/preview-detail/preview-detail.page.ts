import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LikeAnimateComponent } from '../../../components/common/like-animate/like-animate.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ZoomSlidesComponent } from '../../../components/common/zoom-slides/zoom-slides.component';
import { beginningOf } from '../../../components/community/community-item/words';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { PostAuthorComponent } from '../../../components/community/post-author/post-author.component';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { LikeTimer } from '../../../service/posts/like-timer';
import { type Post, PostService, takeTopics } from '../../../service/posts/post.service';
import { taking } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { only } from '../../../utils/only';
import { getQualificationNameByCode } from '../../../utils/qualifications';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { gotoGroupOf } from '../detail/join-group.component';
import { previewQuery } from './preview-query';

/** The pictures of a post on the whole screen, with the post at hand. A tap leaves nothing but the picture. */
@Component({
  selector: 'app-preview-detail',
  imports: [
    FaceTextDirective,
    FollowButtonComponent,
    IconDirective,
    IonHeader,
    LikeAnimateComponent,
    PageBarComponent,
    PostAuthorComponent,
    TranslatePipe,
    ZoomSlidesComponent,
  ],
  templateUrl: './preview-detail.page.html',
  styleUrl: './preview-detail.page.css',
})
export class PreviewDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly posts = inject(PostService);

  protected readonly query = previewQuery(inject(ActivatedRoute).snapshot.queryParams);
  /** Counted from 1. */
  protected readonly tabActive = signal(this.query.activeNo + 1);
  /** Only the picture is there. */
  protected readonly clickImageFlag = signal(false);

  protected readonly isZoomed = signal(false);
  protected readonly isAlone = computed(() => this.clickImageFlag() || this.isZoomed());

  private readonly found = new SingleRecord(() => {
    const { aid, groupId: group_id } = this.query;
    const query = { page: '1', pageSize: '5', keyword: '', sort: 'new', aid, group_id };
    return this.http.post('?route=community/article/get_article', query).pipe(
      taking((rows) => this.posts.take(rows)),
      only(([first]) => first),
    );
  });
  protected readonly article = this.posts.watch(this.found.record);
  protected readonly text = computed(() => {
    const post = this.article();
    if (post) takeTopics(post);
    return post ? beginningOf(post) : '';
  });
  protected readonly qualification = computed(() =>
    getQualificationNameByCode(this.article()?.qualification_name ?? ''),
  );
  private readonly user = stored('userinfo');
  protected readonly mayFollow = computed(() => {
    const post = this.article();
    return !!post && !!this.user() && !this.posts.isOwn(post);
  });
  private readonly likeTimer = new LikeTimer(1000);
  protected readonly showAnimate = this.likeTimer.showAnimate;

  constructor() {
    this.found.record.set(this.posts.find(this.query.aid));
    if (this.query.aid) this.found.load();
    whenUserChanges(() => this.query.aid && this.found.load());
  }

  protected ionSlideDidChange(index: number): void {
    this.tabActive.set(index + 1);
  }

  protected clickImage(): void {
    this.clickImageFlag.update((isAlone) => !isAlone);
  }

  protected leave(): void {
    this.common.gotoBack();
  }

  protected clickDoLike(post: Post): void {
    if (this.posts.canInteract(post, 'like')) this.likeTimer.tap('community_article', post.id, post.isLiked);
  }

  protected onShare(post: Post): void {
    this.posts.share(post);
  }

  protected async openComment(post: Post): Promise<void> {
    if (post.join_group === '0') {
      gotoGroupOf(post, this.common);
      return;
    }
    if (!this.posts.canInteract(post, 'comment')) return;
    const { SubmitCommentPage } = await import('../../../modal/comment/submit-comment.page');
    const componentProps = { type: 'community_article', aid: post.id };
    const cssClass = 'modal-comments no-safe-area-top';
    await this.common.openModal({ component: SubmitCommentPage, componentProps, cssClass, animated: false });
  }
}
