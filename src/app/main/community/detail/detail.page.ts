import { Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { concatMap, type Observable, of, tap } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { DoneComponent } from '../../../components/common/done/done.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { AnswersComponent } from '../../../components/community/bounty/answers.component';
import { CommentsComponent } from '../../../components/community/comments/comments.component';
import { CommunityFooterInputComponent } from '../../../components/community/footer-input/community-footer-input.component';
import { TipsComponent } from '../../../components/community/tips/tips.component';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import type { PostEvent } from '../../../service/event-payloads';
import { EventService } from '../../../service/event.service';
import { whenUserChanges } from '../../../service/user-changes';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { LikeTimer } from '../../../service/posts/like-timer';
import type { CommentSelection, SentComment } from '../../../service/posts/comments';
import { CommentList } from '../../../service/posts/comments-list';
import { CommentWriting } from '../../../service/posts/comments-writing';
import { type Post, PostService } from '../../../service/posts/post.service';
import { whenPaidElsewhere } from '../../../service/purse-changes';
import { readingSize } from '../../../service/reading-size';
import { taking } from '../../../service/shared-records';
import { UcenterService } from '../../../service/ucenter.service';
import { whenAwake } from '../../../utils/coming-back';
import { expiredLogin, serverFault } from '../../../utils/error-codes';
import { listening } from '../../../utils/listening';
import { isDoneElsewhere } from '../../../utils/other-windows';
import { mutedUntil } from '../../../utils/muted-until';
import { onceSeen } from '../../../utils/once-seen';
import { SingleRecord } from '../../../utils/single-record';
import { gotoGroupOf } from './join-group.component';
import { untilDeadline } from './until-deadline';
import { PostBodyComponent } from './post-body/post-body.component';

/**
 * One post in full, with its comments. What an open list knows of it shows at once; the rest arrives when the page has
 * come to a stand.
 */
@Component({
  selector: 'app-community-detail',
  imports: [
    AnswersComponent,
    CommentsComponent,
    CommunityFooterInputComponent,
    DoneComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    MomentFormatPipe,
    PageBarComponent,
    PostBodyComponent,
    TipsComponent,
    TranslatePipe,
  ],
  templateUrl: './detail.page.html',
  styleUrl: './detail.page.css',
})
export class CommunityDetailPage {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();
  private readonly posts = inject(PostService);
  private readonly ucenterService = inject(UcenterService);
  private readonly done = viewChild.required(DoneComponent);
  private readonly footerInput = viewChild<CommunityFooterInputComponent>('footerInput');

  /** The id of the post. */
  private readonly aid: string;
  protected readonly found = new SingleRecord(() => this.ask());
  protected readonly record = this.found.record;
  protected readonly data = this.posts.watch(this.record);
  protected readonly detailFontSize = readingSize();
  /** False only while a bounty runs. */
  protected readonly isOvertime = untilDeadline(this.data);
  /** Until when the reader may not write in its circle. That a mute was lifted comes as a notice. */
  protected readonly muted = mutedUntil(() => Number(this.data()?.ban_end ?? 0));

  protected readonly comments: CommentList;
  protected readonly writing: CommentWriting;

  protected readonly isEntered = signal(false);
  private readonly leaving = new Leaving();
  private arrive: () => void = () => undefined;
  private readonly arrived = new Promise<void>((resolve) => (this.arrive = resolve));
  private readonly likeTimer = new LikeTimer(2000);

  constructor() {
    const { params, queryParams } = inject(ActivatedRoute).snapshot;
    const query = queryParams as Record<string, string>;
    this.aid = String(query['id'] ?? params['aid'] ?? '');
    const target = { comment_type: 'community_article', target_id: this.aid };
    this.comments = new CommentList(target, 'community_reply');
    this.writing = new CommentWriting(target);
    this.vtOnListenEvent();
    this.record.set(this.posts.find(this.aid));

    if (query['mode'] === 'multiple') void this.ucenterService.authorization(query, () => this.found.load());
    else this.found.load();
    if (this.aid) this.comments.start();
  }

  ionViewDidEnter(): void {
    // The reader may have gone on with his text above one of the pictures, or sent it.
    if (this.isEntered() && (this.writing.text() || !this.writing.selectedComment())) this.writing.resume();
    this.isEntered.set(true);
    this.arrive();
  }

  /** A post that is shown already changes when the page stands still. */
  private ask(): Observable<ApiResponse<Post>> {
    if (!this.aid) return of({ errcode: '0', msg: '', data: null });
    return this.http.post('?route=community/article/article_details', { aid: this.aid }).pipe(
      concatMap(async (answer) => (this.record() && (await this.arrived), answer)),
      taking((post) => this.posts.takeOne(post)),
      tap(({ data, errcode }) => data || [expiredLogin, serverFault].includes(errcode) || this.drop()),
    );
  }

  /** What a list still shows of it is gone, or not for this reader. */
  private drop(): void {
    this.record.set(undefined);
    this.eventService.setDeleteArticle({ code: '0', msg: 'success', aid: this.aid });
  }

  protected openCommunityPopover(event: Event): void {
    void import('../../../components/community/community-popover/community-popover.component').then(
      ({ CommunityPopoverComponent }) =>
        this.common.openPopover(CommunityPopoverComponent, event, {
          item: this.record(),
          fromType: 'community_detail',
        }),
    );
  }

  protected doLike(post: Post): void {
    if (this.posts.canInteract(post, 'like')) this.likeTimer.tap('community_article', post.id, post.isLiked);
  }

  protected doCollect({ id, collect_article }: Post): void {
    if (collect_article === '1') this.communityService.cancelCollect(id);
    else this.communityService.doCollect(id);
  }

  /** Quotes the post in a new one. */
  protected inAppShare(post: Post): void {
    if (this.posts.canInteract(post, 'share')) this.common.inAppShare(post, 'community_article');
  }

  protected selectComment(selection: CommentSelection): void {
    this.writing.selectedComment.set(selection);
    this.footerInput()?.doFocus();
  }

  protected gotoGroup(post: Post): void {
    gotoGroupOf(post, this.common);
  }

  protected async send(text: string): Promise<void> {
    if (await this.writing.send(text)) this.done().show();
  }

  protected async openComment(post: Post): Promise<void> {
    if (!this.posts.canInteract(post, 'comment')) return;
    const { SubmitCommentPage } = await import('../../../modal/comment/submit-comment.page');
    const componentProps = { type: 'community_article', aid: this.aid, replyto: this.writing.selectedComment() };
    const cssClass = 'modal-comments no-safe-area-top';
    await this.common.openModal(
      { component: SubmitCommentPage, componentProps, cssClass },
      ({ data }: DialogAnswer<SentComment>) => {
        this.writing.resume();
        if (data) this.done().show();
      },
    );
  }

  private vtOnListenEvent(): void {
    // Another reader has liked and followed others. What the one before has paid for, or read as a member, isn't his.
    whenUserChanges(() => {
      const post = this.record();
      if (Number(post?.payvalue) || post?.group_list.length) this.found.renew();
      else if (post) this.found.load();
    });
    // Liked, kept or changed on another phone.
    whenAwake(onceSeen(() => this.found.lookAgain()));
    // He was let into its circle, muted there or heard again.
    this.listen(this.eventService.nextNewNotice(), ({ group_id }) => {
      if (this.record()?.group_list.some(({ id }) => id === group_id)) this.found.load();
    });
    const isLocked = (post = this.record()) => !!post && this.posts.isLocked(post);
    whenPaidElsewhere(isLocked, () => this.found.load());
    this.listen(this.eventService.nextArticleComment(), ({ extras = [] }) => {
      for (const comment of extras) if (String(comment.aid) === this.aid) this.comments.hear(comment);
    });
    const goHome = () => this.common.gotoBack('/tabs/home', { animationDirection: 'back' });
    const isThis = ({ code, aid }: PostEvent) => code === '0' && aid === this.record()?.id;
    this.listen(this.eventService.nextUninterested(), (event) => isThis(event) && this.leave(goHome));
    this.listen(this.eventService.nextDeleteArticle(), (event) => isThis(event) && this.leave(goHome));
    this.listen(this.eventService.nextBanuser(), ({ code, uid }) => {
      if (code === '0' && uid === this.record()?.uid) this.leave(() => this.common.gotoBack());
    });
  }

  /** After what was done in another view of a host application, the view that it would close is that one. */
  private leave(way: () => void): void {
    if (isDoneElsewhere()) this.found.load();
    else this.leaving.leave(() => void this.common.closePopover().then(way));
  }
}
