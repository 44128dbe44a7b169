import { Component, computed, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom, tap } from 'rxjs';
import type { QaAnswer } from '../../../../../contract/qa/answer';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { FacesAndPicturesComponent } from '../../../components/editor/faces-and-pictures.component';
import { type PastedPicture, RichEditorComponent } from '../../../components/rich-editor/rich-editor.component';
import { PictureFieldDirective } from '../../../components/uploads/picture-field.directive';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { asksToLeave, type HoldsWork, keepsWork } from '../../../service/unsaved-work';
import { escaped } from '../../../utils/escaped';
import { presentWriter } from '../../../utils/own-items';
import type { Emoticon } from '../../../utils/records';
import { SingleRecord } from '../../../utils/single-record';
import { storage } from '../../../utils/storage';
import { QuestionRecord } from '../question-record';
import { Questions, type ShownQuestion } from '../questions';
import { AnswerDraft } from './answer-draft';
import { AnswerPictures } from './answer-pictures';

/** Where all answers are written and changed. */
@Component({
  selector: 'app-submit-answer',
  imports: [
    ChoiceRowComponent,
    FaceTextDirective,
    FacesAndPicturesComponent,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PictureFieldDirective,
    RichEditorComponent,
    TranslatePipe,
  ],
  templateUrl: './submit-answer.page.html',
  styleUrl: './submit-answer.page.css',
})
export class QaSubmitAnswerPage implements HoldsWork {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly questions = inject(Questions);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly editor = viewChild(RichEditorComponent);
  private readonly foot = viewChild(FacesAndPicturesComponent);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  private readonly id = String(this.route.params['id'] ?? '');
  protected readonly record = new QuestionRecord(
    this.id,
    (question) => this.begin(question),
    () => undefined,
  );
  protected readonly draft = new AnswerDraft(this.id);
  protected readonly pictures = new AnswerPictures(() => this.editor());
  protected readonly sending = new Sending();
  protected readonly escaped = escaped;
  /** The answer that is changed; "" for a new one. */
  private readonly answerId = signal('');
  protected readonly isEdit = computed(() => !!this.answerId());
  /** The editor opens with what stands there: an old answer must not give way to an empty one. */
  private readonly answer = new SingleRecord(
    () =>
      this.http
        .post('?route=qa/answer/detail', { id: this.answerId() })
        .pipe(tap(({ errcode, data }) => errcode === '0' && data && this.openKnown(data))),
    { isForm: true },
  );
  protected readonly isReady = signal(false);
  protected readonly state = computed(() => {
    const { found, isTold, question } = this.record;
    if ([found.state(), this.answer.state()].includes('failed')) return 'failed';
    return found.state() === 'shown' && !question() && !isTold() ? 'gone' : 'loading';
  });
  private isSaved = false;
  private writer = '';

  constructor() {
    keepsWork(this);
    this.record.load();
  }

  mayLeave(): boolean | Promise<boolean> {
    return this.isSaved || !this.draft.isChanged(this.editor()?.html()) || this.askToLeave();
  }

  /** The lost line takes both. */
  protected retry(): void {
    for (const one of [this.record.found, this.answer]) if (one.state() === 'failed') one.load();
  }

  protected noteChange(): void {
    this.draft.note(() => this.editor()?.html() ?? '');
  }

  protected clickEmoticon({ name }: Emoticon): void {
    const editor = this.editor();
    if (!editor || !name) return;
    const place = editor.insertText(editor.cursor(), ' ');
    const behind = editor.insertText(editor.insertEmbed(place, 'face', name), ' ');
    editor.moveCursor(behind, { isQuiet: true });
  }

  protected choosePictures(): void {
    if (this.http.getToken()) this.field().nativeElement.click();
    else this.common.openLoginPage();
  }

  protected takeFiles(field: HTMLInputElement): void {
    for (const file of field.files ?? []) this.pictures.upload(file);
    // Or the same picture could not be chosen again.
    field.value = '';
  }

  protected paste({ file, place }: PastedPicture): void {
    this.pictures.upload(file, place);
  }

  protected closePanel(): void {
    this.foot()?.clear();
  }

  protected async save(): Promise<void> {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    const answer = await this.sending.alone(async () => {
      if (!(await this.pictures.whenUploaded()) || (await this.isOvertaken())) return undefined;
      return this.send();
    });
    if (answer?.errcode !== '0') {
      if (answer) void this.record.look();
      return;
    }
    this.isSaved = true;
    this.draft.end();
    this.questions.answered(this.id);
    this.common.openSuccessToast(this.common.getLangByPath('qa.label.operationSuccessful'));
    this.leaving.goBack();
    const page = String(this.route.queryParams['page'] ?? '');
    this.events.setQaEvent({ code: '0', msg: 'success', type: 'answer-edit', page });
    storage.write('answered_question', `${this.id} ${Date.now()}`);
  }

  private async askToLeave(): Promise<boolean> {
    const isLeaving = await asksToLeave(this.common, 'qa.tips.answerUnsaved');
    if (isLeaving) this.draft.end();
    return isLeaving;
  }

  /** Neither what is written here may be lost nor what another phone has changed meanwhile. */
  private async isOvertaken(): Promise<boolean> {
    const id = this.answerId();
    if (!id) return false;
    const present = await firstValueFrom(this.http.post('?route=qa/answer/detail', { id })).catch(() => undefined);
    if (!present) return true;
    if (!present.data || !this.draft.takeIn(present.data, this.editor()?.html() ?? '')) return false;
    this.common.openAlertNoHeader(this.common.getLangByPath('qa.tips.answerOvertaken'));
    return true;
  }

  private send() {
    const id = this.answerId();
    const body = {
      content: this.editor()?.html() ?? '',
      question_id: this.id,
      is_visit: this.draft.isVisit() ? 1 : 0,
      ...(id && { id }),
    };
    const request = sendOnce(this.draft.work, (request_id) =>
      this.http.post('?route=qa/answer/edit', { ...body, request_id }),
    );
    return firstValueFrom(request).catch(() => undefined);
  }

  /** After a login, or a refusal, the question comes once more: what its writer has begun stays. */
  private begin({ answer_id }: ShownQuestion): void {
    const known = answer_id === '0' ? '' : answer_id;
    if (this.isReady() && known === this.answerId() && this.writer === presentWriter()) return;
    if (this.writer === presentWriter()) this.draft.carryOn();
    this.answerId.set(known);
    this.isReady.set(false);
    this.answer.forget();
    if (known) this.answer.load();
    // The editor begins anew for another writer.
    else setTimeout(() => this.open());
  }

  private openKnown(answer: QaAnswer): void {
    if (answer.is_final !== '1') this.open(answer);
    else this.common.openAlert(this.common.getLangByPath('qa.tips.answerFinal'), () => this.leaving.goBack());
  }

  private open(answer?: QaAnswer): void {
    this.draft.begin(answer);
    this.writer = presentWriter();
    this.isReady.set(true);
  }
}
