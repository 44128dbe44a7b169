import { Component, computed, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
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
import { Sending } from '../../../service/sending';
import { asksToLeave, type HoldsWork, keepsWork } from '../../../service/unsaved-work';
import { whenOnline } from '../../../utils/coming-back';
import { escaped } from '../../../utils/escaped';
import { presentWriter } from '../../../utils/own-items';
import type { Emoticon } from '../../../utils/records';
import { storage } from '../../../utils/storage';
import { QuestionRecord } from '../question-record';
import type { ShownQuestion } from '../questions';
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
  protected readonly state = signal<'loading' | 'ready' | 'failed'>('loading');
  private isSaved = false;
  private writer = '';

  constructor() {
    keepsWork(this);
    this.record.load();
    whenOnline(() => this.state() === 'failed' && this.load());
  }

  mayLeave(): boolean | Promise<boolean> {
    return this.isSaved || !this.draft.isChanged(this.editor()?.html()) || this.askToLeave();
  }

  /** The editor opens with what stands there: an old answer must not give way to an empty one. */
  protected load(): void {
    const id = this.answerId();
    this.state.set('loading');
    if (!id) {
      // The editor begins anew for another writer.
      setTimeout(() => this.open('', false));
      return;
    }
    this.http.post('?route=qa/answer/detail', { id }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) this.open(data.content, data.is_visit === '1');
        else this.state.set('failed');
      },
      error: () => this.state.set('failed'),
    });
  }

  private open(content: string, isVisit: boolean): void {
    this.draft.begin(content, isVisit);
    this.writer = presentWriter();
    this.state.set('ready');
  }

  protected retry(): void {
    if (this.record.state() === 'failed') this.record.load();
    else this.load();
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
      if (!(await this.pictures.whenUploaded())) return undefined;
      return this.send();
    });
    if (answer?.errcode !== '0') {
      if (answer) this.record.look();
      return;
    }
    this.isSaved = true;
    this.draft.end();
    this.common.openSuccessToast(this.common.getLangByPath('qa.label.operationSuccessful'));
    this.common.gotoBack();
    const page = String(this.route.queryParams['page'] ?? '');
    this.events.setQaEvent({ code: '0', msg: 'success', type: 'answer-edit', page });
    storage.write('answered_question', `${this.id} ${Date.now()}`);
  }

  private async askToLeave(): Promise<boolean> {
    const isLeaving = await asksToLeave(this.common, 'qa.tips.answerUnsaved');
    if (isLeaving) this.draft.end();
    return isLeaving;
  }

  private send() {
    const id = this.answerId();
    const body = {
      content: this.editor()?.html() ?? '',
      question_id: this.id,
      is_visit: this.draft.isVisit() ? 1 : 0,
      ...(id && { id }),
    };
    return new Sending().ask(this.http.post('?route=qa/answer/edit', body));
  }

  /** After a login the question comes once more: what its writer has begun stays. */
  private begin({ answer_id }: ShownQuestion): void {
    const known = answer_id === '0' ? '' : answer_id;
    if (this.state() === 'ready' && known === this.answerId() && this.writer === presentWriter()) return;
    this.answerId.set(known);
    this.load();
  }
}
