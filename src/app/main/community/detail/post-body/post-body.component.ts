import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QuoteModule } from '../../../../../../contract/community/article';
import { FilmComponent } from '../../../../components/common/film/film.component';
import { ActivityComponent } from '../../../../components/community/activity/activity.component';
import { BountyComponent } from '../../../../components/community/bounty/bounty.component';
import { CountdownComponent } from '../../../../components/community/bounty/countdown.component';
import { FaceTextDirective } from '../../../../components/community/face-text/face-text.directive';
import { OrderComponent } from '../../../../components/community/order/order.component';
import { PaidBoxComponent } from '../../../../components/community/paid-box/paid-box.component';
import { PicturesComponent } from '../../../../components/community/pictures/pictures.component';
import { PostAuthorComponent } from '../../../../components/community/post-author/post-author.component';
import { QuoteComponent } from '../../../../components/community/quote/quote.component';
import { TopicsComponent } from '../../../../components/community/topics/topics.component';
import { VoteComponent } from '../../../../components/community/vote/vote.component';
import { ReadingComponent } from '../../../../components/reading/reading.component';
import { isArticle, isTitled, reviewNotes } from '../../../../components/community/community-item/words';
import { FollowButtonComponent } from '../../../../components/people/follow-button.component';
import { opensChat } from '../../../../components/chat/open-chat';
import { CommonService } from '../../../../service/common.service';
import { CommunityService } from '../../../../service/community.service';
import { HttpService } from '../../../../service/http.service';
import { type Post, PostService, takeTopics } from '../../../../service/posts/post.service';
import { type OpenedUser, UserPages } from '../../../../components/people/user-pages';
import { counted } from '../../../../utils/counted';
import { JoinGroupComponent } from '../join-group.component';
import { RiskTipsComponent } from '../risk-tips.component';

/** Quotes that say on the post's own page what they are. */
const markedQuotes: readonly QuoteModule[] = ['news_aritcle', 'community_article', 'edu_course'];

/** Everything that an author has put into a post, in full. */
@Component({
  selector: 'app-post-body',
  imports: [
    ActivityComponent,
    BountyComponent,
    CountdownComponent,
    FaceTextDirective,
    FilmComponent,
    FollowButtonComponent,
    JoinGroupComponent,
    OrderComponent,
    PaidBoxComponent,
    PicturesComponent,
    PostAuthorComponent,
    QuoteComponent,
    ReadingComponent,
    RiskTipsComponent,
    TopicsComponent,
    TranslatePipe,
    VoteComponent,
  ],
  templateUrl: './post-body.component.html',
  styleUrl: './post-body.component.css',
  host: { class: 'post', role: 'article' },
})
export class PostBodyComponent {
  private readonly common = inject(CommonService);
  private readonly openChat = opensChat();
  private readonly communityService = inject(CommunityService);
  private readonly http = inject(HttpService);
  private readonly pages = inject(UserPages);
  private readonly posts = inject(PostService);

  readonly data = input.required<Post>();
  /** End of the class that gives the text its size. */
  readonly detailFontSize = input('m');
  /** The reader has paid for the whole text. */
  readonly bought = output<void>();

  protected readonly post = this.posts.watch(this.data);
  protected readonly hasQuoteKind = computed(() => markedQuotes.some((module) => module === this.post().quote?.module));
  protected readonly topics = computed(() => takeTopics(this.post()));
  protected readonly linked = computed(() => ({ people: this.post().named, hasTopics: true }));
  protected readonly reviewNotes = reviewNotes;
  protected readonly isArticle = computed(() => isArticle(this.post()));
  protected readonly title = computed(() => (isTitled(this.post()) ? this.post().title : ''));
  protected readonly showPreview = computed(() => this.posts.isLocked(this.post()));
  protected readonly isOwn = computed(() => this.posts.isOwn(this.post()));
  protected readonly views = computed(() =>
    counted(this.post().readtimes, ` ${this.common.getLangByPath('community.text.views')}`),
  );

  protected gotoUserHome(user: OpenedUser): void {
    this.pages.gotoUserHome(user);
  }

  protected gotoQuoteDetail(): void {
    this.communityService.gotoQuoteDetail(this.data());
  }

  protected handleVoteClick(id: string): void {
    if (!this.http.getToken()) this.common.openLoginPage();
    else if (this.posts.canInteract(this.data(), 'comment')) this.posts.vote(this.data(), id);
  }

  /** Talks with the institution behind the post. */
  protected connectCs(): void {
    this.openChat({ institution_id: this.data().institution?.id ?? '' }, { isNewWebView: true });
  }

  protected openPicture({ pictures, index }: { pictures: string[]; index: number }): void {
    const imgUrl = encodeURIComponent(JSON.stringify(pictures));
    const query = { aid: this.data().id, activeNo: index, imageLength: pictures.length, imgUrl, groupId: '' };
    this.common.gotoDetail('preview-detail', query, { needlogin: false, fullscreen: true });
  }
}
