import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CourseChapter } from '../../../../contract/edu/course';
import { StarsComponent } from '../../components/common/stars/stars.component';
import { LetterComponent } from '../../components/fields/letter.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { KeptForm } from '../../service/kept-form';
import { plainText } from '../../utils/plain-text';

/** Stars for what a course teaches, how it's taught and how clear it is. Closes with the rating. */
@Component({
  selector: 'app-submit-rate',
  imports: [LetterComponent, PickerFrameComponent, StarsComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'modal.title.submitRate' | translate"
      [label]="'common.button.submit' | translate"
      [isWaiting]="sending.isOn()"
      (confirmed)="confirm()"
    >
      @for (label of labels; track label) {
        <div class="to-rate">
          <span>{{ label | translate }}</span>
          <app-stars takes [value]="form.field($index)" (valueChange)="form.set($index, '' + $event)" />
        </div>
      }
      <app-letter
        [form]="form"
        [at]="labels.length"
        [longest]="500"
        [placeholder]="'modal.label.rateWords' | translate"
        [isHeld]="sending.isOn()"
      />
    </app-picker-frame>
  `,
  styleUrl: '../letter.css',
})
export class SubmitRatePage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  /** One of the course that is rated. */
  readonly chapter = input.required<Pick<CourseChapter, 'course_id'>>();
  protected readonly labels = ['education.text.practical', 'education.text.understand', 'education.text.clear'];
  protected readonly form = new KeptForm();
  protected readonly sending = new DialogSending();

  ngOnInit(): void {
    this.form.begin(`rating of course ${this.chapter().course_id}`);
    this.beginWithLast();
  }

  /** Who rates a course again changes what he has said. */
  private beginWithLast(): void {
    const query = { page: 1, pageSize: 1, course_id: this.chapter().course_id, rate: '', my_rate: '1' };
    this.http.post('?route=edu/course_rate/search', query).subscribe({
      next: ({ data }) => {
        const last = data?.list.find(({ uid }) => uid === this.http.getUserinfo()?.uid);
        if (!last) return;
        const { rate_of_content, rate_of_teacher, rate_of_logic, comment } = last;
        this.form.beginWith([rate_of_content, rate_of_teacher, rate_of_logic, plainText(comment)]);
      },
      error: () => undefined,
    });
  }

  protected confirm(): void {
    const [rate_of_content = '', rate_of_teacher = '', rate_of_logic = '', comment = ''] = this.form.fields();
    if (![rate_of_content, rate_of_teacher, rate_of_logic].every(Number)) {
      this.common.openErrToast(this.common.getLangByPath('modal.tips.rateAll'));
      return;
    }
    const { course_id } = this.chapter();
    const rating = { course_id, rate_of_content, rate_of_teacher, rate_of_logic, comment };
    this.sending.run(this.http.post('?route=edu/course_rate/insert', rating), () => {
      this.form.end();
      this.common.openSuccessToast(this.common.getLangByPath('education.resMsg.rated'));
      void this.common.closeModal(rating);
    });
  }
}
