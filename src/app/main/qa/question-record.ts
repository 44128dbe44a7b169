import { ElementRef, inject, signal } from '@angular/core';
import type { QaQuestion } from '../../../../contract/qa/question';
import { expiredLogin } from '../../service/api.interceptor';
import { CommonService } from '../../service/common.service';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { watch } from '../../service/shared-records';
import { whenUserChanges } from '../../service/user-changes';
import { whenOnline } from '../../utils/coming-back';
import { listening } from '../../utils/listening';
import { whenStoredElsewhere } from '../../utils/other-windows';
import { storage } from '../../utils/storage';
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
  private readonly questions = inject(Questions);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly record = signal<ShownQuestion | undefined>(undefined);
  readonly question = watch(this.record);
  readonly state = signal<'loading' | 'shown' | 'failed'>('loading');
  /** Somebody has found out that it was taken back, perhaps on the page above. */
  readonly isGone = signal(false);

  /** `arrived` hears of each answer, `renewed` of what else has to be loaded with it. */
  constructor(
    readonly id: string,
    private readonly arrived: (question: ShownQuestion) => void,
    renewed: () => void,
  ) {
    this.record.set(this.questions.find(id));
    const renew = () => {
      this.load();
      renewed();
    };
    whenUserChanges(renew);
    whenOnline(() => this.state() === 'failed' && renew());
    whenStoredElsewhere('answered_question', (_, now) => now.startsWith(`${id} `) && renew());
    listening()(this.events.nextQaEvent(), ({ code, type, aid }) => {
      if (code === '0' && type === 'answer-edit') renew();
      if (code === '0' && type === 'question-del' && aid === id) this.isGone.set(true);
    });
  }

  load(): void {
    this.state.set('loading');
    this.http.post('?route=qa/question/info', { id: this.id }).subscribe({
      next: ({ errcode, data }) => {
        // An expired login has opened its dialog; the question comes with the next one.
        if (errcode === expiredLogin) return;
        if (errcode !== '0' || !isThereFor(storage.read('userinfo')?.uid, data)) {
          if (errcode === '0') this.tellGone();
          this.refuse();
          return;
        }
        const question = this.questions.takeOne(data);
        this.record.set(question);
        this.state.set('shown');
        this.arrived(question);
      },
      error: () => this.state.set('failed'),
    });
  }

  /** After a refusal: all who show the question hear that it is gone, or rated for good. */
  look(): void {
    this.http.post('?route=qa/question/info', { id: this.id }).subscribe({
      next: ({ errcode, data }) => {
        if (data) this.questions.takeOne(data);
        else if (errcode === '0') this.tellGone();
      },
      error: () => undefined,
    });
  }

  private tellGone(): void {
    this.events.setQaEvent({ code: '0', msg: 'success', type: 'question-del', aid: this.id });
  }

  /** Only the page in front speaks, and leaves. */
  private refuse(): void {
    if (this.element.closest('.ion-page-hidden')) return;
    this.common.openAlert(this.common.getLangByPath('qa.label.askIsWrong'), () => this.common.gotoBack());
  }
}
