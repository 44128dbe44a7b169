import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { DoneComponent } from '../../../components/common/done/done.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { LikeAnimateComponent } from '../../../components/common/like-animate/like-animate.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CommentsComponent } from '../../../components/community/comments/comments.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { CommunityFooterInputComponent } from '../../../components/community/footer-input/community-footer-input.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { CommentList } from '../../../service/posts/comments-list';
import { CommentWriting } from '../../../service/posts/comments-writing';
import { LikeTimer } from '../../../service/posts/like-timer';
import { changed, watch } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { escaped } from '../../../utils/escaped';
import { listening } from '../../../utils/listening';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { upToDate } from '../../../utils/up-to-date';
import { Answers, type ShownAnswer } from '../answers';
import { QaPages } from '../qa-pages';
import { AnswerTextComponent } from './answer-text.component';

/** One answer with its comments. */
@Component({
  selector: 'app-answer-detail',
  imports: [
    AnswerTextComponent,
    CommentsComponent,
    CommunityFooterInputComponent,
    CountedPipe,
    DateFormatPipe,
    DoneComponent,
    FaceTextDirective,
    FollowButtonComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    LevelBadgeComponent,
    LikeAnimateComponent,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './answer-detail.page.html',
  styleUrl: './answer-detail.page.css',
})
export class QaAnswerDetailPage {
  private readonly answers = inject(Answers);
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly http = inject(HttpService);
  protected readonly pages = inject(QaPages);
  protected readonly user = stored('userinfo');
  private readonly done = viewChild.required(DoneComponent);
  private readonly footerInput = viewChild<CommunityFooterInputComponent>('footerInput');

  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');
  protected readonly found = new SingleRecord(() => this.ask());
  protected readonly answer = watch(this.found.record);
  protected readonly isGone = signal(false);
  protected readonly isOwn = computed(() => !!this.user()?.uid && this.answer()?.uid === this.user()?.uid);
  protected readonly escaped = escaped;

  private readonly target = { comment_type: 'qa_answer', target_id: this.id };
  protected readonly comments = new CommentList(this.target, 'qa_answer_comment', 10);
  protected readonly writing = new CommentWriting(this.target);
  private readonly likeTimer = new LikeTimer(2000);
  protected readonly showAnimate = this.likeTimer.showAnimate;

  constructor() {
    this.found.record.set(this.answers.find(this.id));
    this.found.load();
    whenUserChanges(() => this.found.load());
    const [listen, events] = [listening(), inject(EventService)];
    listen(events.nextQaEvent(), ({ code, type }) => code === '0' && type === 'answer-edit' && this.found.load());
    listen(events.getAttention(), ({ code, method, uid }) => {
      const answer = this.found.record();
      if (code !== '0' || !answer || answer.uid !== uid) return;
      changed(Object.assign(answer, { answer_attention: method === 'attention' ? '1' : '0' }));
    });
  }

  protected doLike({ id, isLiked }: ShownAnswer): void {
    if (this.http.getToken()) this.likeTimer.tap('qa_answer', id, isLiked);
    else this.common.openLoginPage();
  }

  protected focusInput(): void {
    this.footerInput()?.doFocus();
  }

  protected async doSend(text: string): Promise<void> {
    if (await this.writing.send(text)) this.done().show();
  }

  protected share({ id, title, content, share_url, nickname }: ShownAnswer): void {
    const what = { moulde: 'qa_answer', id, content_type: '' } as const;
    this.communityService.share(title, content, share_url, nickname, what);
  }

  protected edit({ question_id }: ShownAnswer): void {
    const name = this.common.getLangByPath('qa.label.editAnswer');
    this.common.gotoDetail(`qa/submit-answer/${question_id}`, null, { needlogin: true, name, fullscreen: true });
  }

  private ask(): Observable<ApiResponse<ShownAnswer>> {
    return this.http.post('?route=qa/answer/detail', { id: this.id }).pipe(
      upToDate(),
      map((answer) => {
        const { errcode, data } = answer;
        this.isGone.set(errcode === '0' && !data);
        // Only a published answer has comments.
        if (data?.status === '1') this.comments.start();
        else if (errcode === '0') this.comments.clear();
        return { ...answer, data: data && this.answers.takeOne(data) };
      }),
    );
  }
}
