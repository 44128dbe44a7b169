import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CourseChapter } from '../../../../contract/edu/course';
import { LetterComponent } from '../../components/fields/letter.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';
import { sendOnce } from '../../service/request-id';

/** A private note on a chapter. Closes with what was sent. */
@Component({
  selector: 'app-submit-note',
  imports: [LetterComponent, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'modal.title.submitNote' | translate"
      [label]="'common.button.submit' | translate"
      [isWaiting]="sending.isOn()"
      (confirmed)="confirm()"
    >
      <app-letter
        [form]="form"
        [longest]="5000"
        [placeholder]="'modal.label.inputYourStudyPerception' | translate"
        [isHeld]="sending.isOn()"
      />
    </app-picker-frame>
  `,
  styleUrl: '../letter.css',
})
export class SubmitNotePage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly chapter = input<Pick<CourseChapter, 'id'>>();
  protected readonly form = new KeptForm();
  protected readonly sending = new DialogSending();

  ngOnInit(): void {
    this.form.begin(`note on ${this.chapter()?.id ?? ''}`);
  }

  protected confirm(): void {
    const note = { chapter_id: this.chapter()?.id ?? '', notes: this.form.field(0), image_url: '' };
    if (!note.notes) {
      this.common.openErrToast(this.common.getLangByPath('modal.tips.inputNoteContent'));
      return;
    }
    const request = sendOnce(this.form.work, (request_id) =>
      this.http.post('?route=edu/course_chapter_notes/insert', { ...note, request_id }),
    );
    this.sending.run(request, () => {
      this.form.end();
      this.common.openSuccessToast(this.common.getLangByPath('education.resMsg.noted'));
      void this.common.closeModal(note);
    });
  }
}
