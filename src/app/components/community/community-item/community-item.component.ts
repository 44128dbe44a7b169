import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PreviewComment } from '../../../../../contract/community/article';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { LikeTimer } from '../../../service/posts/like-timer';
import { type Post, PostService, takeTopics } from '../../../service/posts/post.service';
import { changed } from '../../../service/shared-records';
import { UserPages } from '../../people/user-pages';
import { CalmSrcDirective } from '../../common/calm-src/calm-src.directive';
import { IconDirective } from '../../common/icon/icon.directive';
import { ReadingComponent } from '../../reading/reading.component';
import { ActivityComponent } from '../activity/activity.component';
import { FaceTextDirective } from '../face-text/face-text.directive';
import { HeartComponent } from '../heart/heart.component';
import { MarkComponent } from './mark.component';
import { OrderComponent } from '../order/order.component';
import { PicturesComponent } from '../pictures/pictures.component';
import { PostAuthorComponent } from '../post-author/post-author.component';
import { QuoteComponent } from '../quote/quote.component';
import { TopicsComponent } from '../topics/topics.component';
import { VoteComponent } from '../vote/vote.component';
import { beginningOf, needsFolding, isArticle, isTitled, marksOfText, marksOfTitle, reviewNotes } from './words';

/**
 * One post in a list, the most drawn thing of the client: few nodes, plain buttons, nothing that ticks. What only some
 * posts have stands in parts of its own.
 */
@Component({
  selector: 'app-community-item',
  imports: [
    CountedPipe,
    ActivityComponent,
    CalmSrcDirective,
    FaceTextDirective,
    HeartComponent,
    IconDirective,
    MarkComponent,
    MzqheadPipe,
    OrderComponent,
    PicturesComponent,
    PostAuthorComponent,
    QuoteComponent,
    ReadingComponent,
    TopicsComponent,
    TranslatePipe,
    VoteComponent,
  ],
  templateUrl: './community-item.component.html',
  styleUrl: './community-item.component.css',
  host: { class: 'post', role: 'article' },
})
export class CommunityItemComponent {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly posts = inject(PostService);
  private readonly pages = inject(UserPages);

  readonly data = input.required<Post>();
  /** Among the posts that somebody manages: without its price, and the comments are only counted. */
  readonly isManaged = input(false, { transform: booleanAttribute });
  protected readonly post = this.posts.watch(this.data);

  protected readonly showed = computed(() => !!this.post().isUnfolded);
  protected readonly words = computed(() => {
    const post = this.post();
    const topics = takeTopics(post);
    const isLong = post.content.length > 60;
    const text = beginningOf(post);
    return {
      topics,
      title: isTitled(post) ? post.title : '',
      titleMarks: isTitled(post) ? marksOfTitle(post, !this.isManaged()) : [],
      marks: marksOfText(post),
      text,
      isLong: isLong && (isArticle(post) || needsFolding(text)),
      isHtml: isArticle(post),
      linked: { people: post.named, hasTopics: true },
    };
  });

  /** The newest comment. */
  protected readonly comment = computed(() => this.post().liveComment ?? this.post().comments[0]);

  private readonly likeTimer = new LikeTimer(2000);
  protected readonly showAnimate = this.likeTimer.showAnimate;

  /** A link in the text leads elsewhere by itself. */
  gotoDetail(event?: Event): void {
    if ((event?.target as Element | undefined)?.closest('a')) return;
    const { id } = this.data();
    if (id) this.common.gotoDetail(`community/detail/${id}`, null, { name: '详情' });
  }

  doLike(): void {
    const post = this.data();
    if (this.isManaged() || this.posts.canInteract(post, 'like'))
      this.likeTimer.tap('community_article', post.id, post.isLiked);
  }

  doShare(): void {
    const { review } = this.data();
    if (review) {
      this.common.openErrToast(this.common.getLangByPath(reviewNotes[review]));
      return;
    }
    this.posts.share(this.data());
  }

  async openCommunityPopover(event: Event): Promise<void> {
    const { CommunityPopoverComponent } = await import('../community-popover/community-popover.component');
    await this.common.openPopover(CommunityPopoverComponent, event, { item: this.data() });
  }

  protected gotoQuoteDetail(): void {
    this.communityService.gotoQuoteDetail(this.data());
  }

  protected gotoCommentUserhome(writer: PreviewComment): void {
    this.pages.gotoPerson(writer);
  }

  protected showMore(): void {
    const post = this.data();
    post.isUnfolded = !post.isUnfolded;
    changed(post);
    // Who folds a long text at its end would else find himself some posts further down.
    const keepInView = () => this.element.scrollIntoView({ block: 'nearest' });
    if (!post.isUnfolded) afterNextRender({ read: keepInView }, { injector: this.injector });
  }
}
