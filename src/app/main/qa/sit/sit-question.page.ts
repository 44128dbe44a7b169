import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaSitQuestion } from '../../../../../contract/qa/visit';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { PullComponent } from '../../../components/long-list/pull.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { whenPaidElsewhere, whenPurseMayDiffer } from '../../../service/purse-changes';
import { Sending } from '../../../service/sending';
import { UcenterService } from '../../../service/ucenter.service';
import { whenUserChanges } from '../../../service/user-changes';
import { escaped } from '../../../utils/escaped';
import { listening } from '../../../utils/listening';
import { type Gesture, renewAfterPull } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { AnswerTextComponent } from '../answer/answer-text.component';
import { payInfo } from '../pay-info';
import { QaPages } from '../qa-pages';
import { QuestionWordsComponent } from '../question/question-words.component';

/** Somebody else's paid question: its answer opens for a small price. */
@Component({
  selector: 'app-sit-question',
  imports: [
    AnswerTextComponent,
    CountedPipe,
    DateFormatPipe,
    FaceTextDirective,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    QuestionWordsComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './sit-question.page.html',
  styleUrls: ['../question/question.css', './sit-question.page.css'],
})
export class QaSitQuestionPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly pages = inject(QaPages);
  protected readonly user = stored('userinfo');
  readonly isHideHead = input(false, { transform: booleanAttribute });

  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');
  protected readonly detail = new SingleRecord(() =>
    this.http.post('?route=qa/visit/detail', { question_id: this.id }),
  );
  /** Asker and answerer read for nothing; a guest learns the price. */
  protected readonly isForSale = computed(() => {
    const detail = this.detail.record();
    return !!detail && !detail.answer && detail.answer_uid !== this.user()?.uid;
  });
  protected readonly reacting = new Sending();
  protected readonly escaped = escaped;

  constructor() {
    this.detail.load();
    // What this phone remembers may have been spent on another one.
    const ucenter = inject(UcenterService);
    const renewBalance = () => this.http.getToken() && ucenter.updateUserinfo();
    renewBalance();
    whenPurseMayDiffer(renewBalance);
    whenUserChanges(() => this.detail.load());
    whenPaidElsewhere(this.isForSale, () => this.detail.load());
    listening()(inject(EventService).nextQaPayEvent(), ({ code, type }) => {
      if (code === '0' && type === 0) this.detail.renew();
    });
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => this.detail.load());
  }

  protected pay({ question_content: title, visit_dianquan: dianquan }: QaSitQuestion): void {
    payInfo.write({ type: 0, title, dianquan, question_id: this.id });
    const name = this.common.getLangByPath('qa.title.payConfirm');
    this.common.gotoDetail('qa/pay-confirm', null, { needlogin: true, name });
  }

  protected react(isLike: boolean): void {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    const target_id = this.id;
    const request = isLike
      ? this.http.post('?route=common/user_action/do_like', { target_id, like_type: 'qa_question' })
      : this.http.post('?route=common/user_action/do_dislike', { target_id, hit_type: 'qa_question' });
    void this.reacting.ask(request).then(() => this.detail.load());
  }
}
