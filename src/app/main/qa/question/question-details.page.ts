import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { type MenuEntry, PopoverMenuComponent } from '../../../components/common/popover-menu/popover-menu.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { taking } from '../../../service/shared-records';
import { escaped } from '../../../utils/escaped';
import { hasHostBar } from '../../../utils/host-views';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import { type Gesture, PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { Answers, type ShownAnswer } from '../answers';
import { Cancelling } from '../cancelling';
import { QuestionRecord } from '../question-record';
import { Questions, type ShownQuestion } from '../questions';
import { AnswerRowComponent } from './answer-row.component';
import { QuestionWordsComponent } from './question-words.component';

const orders = [
  { label: 'qa.label.default', type: '0' },
  { label: 'qa.label.newest', type: '2' },
  { label: 'qa.label.my', type: '1' },
] as const;

const entries: readonly MenuEntry[] = [{ value: 'cancel', label: 'qa.label.cancelQuestion', icon: 'trash' }];

/** A public question with its answers. */
@Component({
  selector: 'app-question-details',
  imports: [
    AnswerRowComponent,
    CountedPipe,
    DateFormatPipe,
    FaceTextDirective,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    LongListComponent,
    PageBarComponent,
    PullComponent,
    QuestionWordsComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './question-details.page.html',
  styleUrl: './question.css',
})
export class QaQuestionDetailsPage {
  private readonly answers = inject(Answers);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly questions = inject(Questions);
  private readonly user = stored('userinfo');
  protected readonly cancelling = new Cancelling();

  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');
  protected readonly record = new QuestionRecord(
    this.id,
    (question) => this.giveWay(question),
    () => this.list.start(),
  );
  protected readonly escaped = escaped;
  /** The menu of our own bar isn't there then. */
  protected readonly hasHostBar = hasHostBar();
  protected readonly orders = orders;
  /** The first load names no order. */
  protected readonly type = signal<0 | '0' | '1' | '2'>(0);
  protected readonly total = signal(0);
  /** The question comes first; its answers are drawn when it stands there. */
  protected readonly isEntered = signal(false);
  protected readonly list = new PagedList<ShownAnswer>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=qa/answer/search', { page, pageSize: 20, question_id: this.id, type: this.type() }).pipe(
        tap(({ errcode, count }) => errcode === '0' && page === 1 && this.total.set(Number(count) || 0)),
        taking(this.answers.take),
      ),
    refreshDelay: 1500,
  });
  protected readonly isOwn = computed(() => {
    const uid = this.user()?.uid;
    return !!uid && this.record.question()?.uid === uid;
  });

  constructor() {
    loadAhead(
      () => import('../answer/answer-detail.page'),
      () => import('../answer/submit-answer.page'),
    );
    this.record.load();
    this.list.start();
    // With whom the reader blocks go his answers, and their number.
    listening()(inject(EventService).nextBanuser(), () => this.list.start());
  }

  ionViewDidEnter(): void {
    this.isEntered.set(true);
  }

  protected doRefresh(gesture: Gesture): void {
    this.record.load();
    this.list.refresh(gesture);
  }

  protected order(type: '0' | '1' | '2'): void {
    if (type === String(this.type())) return;
    this.type.set(type);
    this.list.start({ clear: true });
  }

  protected async openMenu(event: Event, { id }: ShownQuestion): Promise<void> {
    const { data }: DialogAnswer<string> = await this.common.openPopover(PopoverMenuComponent, event, { entries });
    if (data === 'cancel') this.cancelling.start(id);
  }

  protected writeAnswer({ id, is_answer, answer_id }: ShownQuestion): void {
    const name = this.common.getLangByPath('qa.label.editAnswer');
    const query = is_answer === '1' ? { aid: answer_id } : null;
    this.common.gotoDetail(`qa/submit-answer/${id}`, query, { needlogin: true, name, fullscreen: true });
  }

  /** A paid question has a page of its own, wherever the link came from. */
  private giveWay(question: ShownQuestion): void {
    if (question.type === '1') this.questions.open(question, null, { instead: { below: 0 } });
  }
}
