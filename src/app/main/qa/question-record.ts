import { ElementRef, inject, signal } from '@angular/core';
import { firstValueFrom, map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { QaQuestion } from '../../../../contract/qa/question';
import { CommonService } from '../../service/common.service';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { Leaving } from '../../service/leaving';
import { watch } from '../../service/shared-records';
import { whenUserChanges } from '../../service/user-changes';
import { expiredLogin } from '../../utils/error-codes';
import { listening } from '../../utils/listening';
import { whenStoredElsewhere } from '../../utils/other-windows';
import { SingleRecord } from '../../utils/single-record';
import { storage } from '../../utils/storage';
import { upToDate } from '../../utils/up-to-date';
import { Questions, type ShownQuestion } from './questions';

/** What isn't published is there for its asker alone. */
const isThereFor = (uid: string | undefined, question: QaQuestion | null): question is QaQuestion =>
  question?.status === '1' || (!!question && question.uid === uid);

/**
 * The question that a page is about. It begins with what its card has shown, and is loaded anew after a login and after
 * its answer was written. One that isn't there for the reader says so and closes its page; a lost line leaves a way on.
 */
export class QuestionRecord {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly questions = inject(Questions);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly found = new SingleRecord(() => this.ask());
  readonly question = watch(this.found.record);
  /** Somebody has found out that it was taken back, perhaps on the page above. */
  readonly isGone = signal(false);
  /** A dialog says that it isn't there, so the page below need not. */
  readonly isTold = signal(false);

  /** `arrived` hears of each answer, `renewed` of what else has to be loaded with it. */
  constructor(
    readonly id: string,
    private readonly arrived: (question: ShownQuestion) => void,
    renewed: () => void,
  ) {
    this.found.record.set(this.questions.find(id));
    const renew = () => {
      this.load();
      renewed();
    };
    whenUserChanges(renew);
    whenStoredElsewhere('answered_question', (_, now) => now.startsWith(`${id} `) && renew());
    listening()(this.events.nextQaEvent(), ({ code, type, aid }) => {
      if (code === '0' && type === 'answer-edit') renew();
      if (code === '0' && type === 'question-del' && aid === id) this.isGone.set(true);
    });
  }

  load(): void {
    this.isTold.set(false);
    this.found.load();
  }

  /** After a refusal, or before it comes to one: all who show the question hear that it is gone, or rated for good. */
  async look(): Promise<void> {
    const answer = await firstValueFrom(this.info()).catch(() => undefined);
    if (answer?.data) this.arrived(this.questions.takeOne(answer.data));
    else if (answer?.errcode === '0') this.tellGone();
  }

  private info(): Observable<ApiResponse<QaQuestion>> {
    return this.http.post('?route=qa/question/info', { id: this.id }).pipe(upToDate());
  }

  private ask(): Observable<ApiResponse<ShownQuestion>> {
    return this.info().pipe(map((answer) => ({ ...answer, data: this.take(answer) })));
  }

  private take({ errcode, data }: ApiResponse<QaQuestion>): ShownQuestion | null {
    // It has opened its dialog; the question comes with the next one.
    if (errcode === expiredLogin) return null;
    if (errcode !== '0' || !isThereFor(storage.read('userinfo')?.uid, data)) {
      if (errcode === '0') this.tellGone();
      this.refuse();
      return null;
    }
    const question = this.questions.takeOne(data);
    this.arrived(question);
    return question;
  }

  private tellGone(): void {
    this.events.setQaEvent({ code: '0', msg: 'success', type: 'question-del', aid: this.id });
  }

  /** Only the page in front speaks, and leaves. */
  private refuse(): void {
    if (this.element.closest('.ion-page-hidden')) return;
    this.isTold.set(true);
    this.common.openAlert(this.common.getLangByPath('qa.label.askIsWrong'), () => this.leaving.goBack());
  }
}
