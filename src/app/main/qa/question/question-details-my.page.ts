import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaAnswerRate } from '../../../../../contract/qa/question';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { StarsComponent } from '../../../components/common/stars/stars.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { PullComponent } from '../../../components/long-list/pull.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { dropForm } from '../../../service/kept-form';
import { Sending } from '../../../service/sending';
import { taking } from '../../../service/shared-records';
import { whenAwake } from '../../../utils/coming-back';
import { escaped } from '../../../utils/escaped';
import { type Gesture, PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { AnswerTextComponent } from '../answer/answer-text.component';
import { Answers, type ShownAnswer } from '../answers';
import { Cancelling } from '../cancelling';
import { QuestionRecord } from '../question-record';
import type { ShownQuestion } from '../questions';
import { QuestionWordsComponent } from './question-words.component';

/** A paid question, for who asked it and for who is paid to answer. All others go on to where they can pay to read. */
@Component({
  selector: 'app-question-details-my',
  imports: [
    AnswerTextComponent,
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
    StarsComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './question-details-my.page.html',
  styleUrls: ['./question.css', './question-details-my.page.css'],
})
export class QaQuestionDetailsMyPage {
  private readonly answers = inject(Answers);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly user = stored('userinfo');
  protected readonly cancelling = new Cancelling();
  private readonly rating = new Sending();
  readonly isHideHead = input(false, { transform: booleanAttribute });

  private readonly id = String(this.route.params['id'] ?? '');
  protected readonly record = new QuestionRecord(
    this.id,
    (question) => this.sendOn(question),
    () => this.list.start(),
  );
  protected readonly list = new PagedList<ShownAnswer>({
    idOf: ({ id }) => id,
    load: () =>
      this.http
        .post('?route=qa/answer/search', { page: 1, pageSize: 20, question_id: this.id, type: 0 })
        .pipe(taking(this.answers.take)),
    refreshDelay: 1500,
  });
  /** What the opener says holds until the question tells whom it concerns. */
  protected readonly isMine = computed(() => {
    const [question, uid] = [this.record.question(), this.user()?.uid];
    if (question && uid && question.invited_uid === uid) return false;
    return question?.uid === uid || this.route.queryParams['mine'] !== 'false';
  });
  protected readonly rate = computed<QaAnswerRate | undefined>(() => this.record.question()?.answer_rate[0]);
  protected readonly isAnswered = computed(() => this.list.items().length > 0);
  protected readonly isRated = computed(() => this.isAnswered() && this.rate()?.status === '1');
  /** A question that says nothing of ratings takes none. */
  protected readonly isRateable = computed(() => {
    const question = this.record.question();
    const mayRate = !question?.answer_rate.length || (this.rate() && this.rate()?.status !== '1');
    return question?.type === '1' && this.isAnswered() && mayRate;
  });
  protected readonly isRating = this.rating.isOn.asReadonly();
  protected readonly escaped = escaped;

  constructor() {
    this.record.load();
    this.list.start();
    // Whoever waits for an answer, or for its rating, puts the phone away meanwhile.
    whenAwake(() => {
      this.record.found.lookAgain();
      this.list.lookAgain();
    });
  }

  protected doRefresh(gesture: Gesture): void {
    this.record.load();
    this.list.refresh(gesture);
  }

  protected async evaluate(): Promise<void> {
    const [answer] = this.list.items();
    if (!answer) return;
    // The page may have stood open while another phone has rated it for good.
    await this.rating.alone(() => this.record.look());
    if (!this.isRateable()) return this.common.openErrToast(this.common.getLangByPath('qa.tips.ratingFinal'));
    const { QaEvaluatePage } = await import('../../../modal/qa-evaluate/qa-evaluate.page');
    const componentProps = { answer_rate: this.rate(), answerId: answer.id };
    const cssClass = 'modal-60 no-safe-area-top';
    await this.common.openModal(
      { component: QaEvaluatePage, componentProps, cssClass },
      ({ data }: DialogAnswer<Omit<QaAnswerRate, 'status'>>) =>
        data && void this.send({ ...data, answer_id: answer.id }),
    );
  }

  protected writeAnswer({ id, is_answer, answer_id }: ShownQuestion): void {
    if (!this.user()?.page_authority.create.create_paid_qa) {
      this.common.openAlert(this.common.getLangByPath('qa.label.insufficientPrivilege'));
      return;
    }
    const isEdit = is_answer === '1';
    const query = isEdit ? { aid: answer_id, page: 'QuestionDetailsMy' } : null;
    const name = this.common.getLangByPath(isEdit ? 'qa.label.editAnswer' : 'qa.label.writeAnswer');
    this.common.gotoDetail(`qa/submit-answer/${id}`, query, { needlogin: true, name, fullscreen: true });
  }

  private async send(rate: Omit<QaAnswerRate, 'status'> & { answer_id: string }): Promise<void> {
    const is_change = this.rate() ? '1' : '0';
    const answer = await this.rating.ask(this.http.post('?route=qa/answer_rate/add', { ...rate, is_change }));
    // Also after a refusal: another phone may have rated it.
    if (answer) this.record.load();
    if (answer?.errcode !== '0') return;
    dropForm(`rating of answer ${rate.answer_id}`);
    this.common.openSuccessToast(this.common.getLangByPath('qa.label.operationSuccessful'));
  }

  private sendOn(question: ShownQuestion): void {
    const uid = this.user()?.uid;
    const concerns = !!uid && [question.uid, question.invited_uid].includes(uid);
    if (concerns) return;
    const name = question.ask_nickname || this.common.getLangByPath('qa.label.anonymousUser');
    const page = question.type === '1' ? 'sit-question' : 'question-details';
    this.common.gotoDetail(`qa/${page}/${this.id}`, null, { name, instead: { below: 0 } });
  }
}
