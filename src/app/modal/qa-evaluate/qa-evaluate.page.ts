import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaAnswerRate } from '../../../../contract/qa/question';
import { StarsComponent } from '../../components/common/stars/stars.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { KeptForm } from '../../service/kept-form';

/** What the asker says of the answer that he paid for. It begins with what he has said before. */
@Component({
  selector: 'app-qa-evaluate',
  imports: [FormsModule, PickerFrameComponent, StarsComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'qa.label.evaluate' | translate"
      [label]="'qa.label.sure' | translate"
      [isDisabled]="!score()"
      (confirmed)="confirm()"
    >
      <div class="form">
        <div class="choice" role="radiogroup" [attr.aria-label]="'qa.label.evaluate' | translate">
          @for (one of satisfactions; track one.value) {
            @let isOn = is_satisfied() === one.value;
            <button
              type="button"
              role="radio"
              class="chip"
              [class.on]="isOn"
              [attr.aria-checked]="isOn"
              (click)="is_satisfied.set(one.value)"
            >
              {{ one.label | translate }}
            </button>
          }
        </div>
        <app-stars takes [(value)]="score" />
        <label class="letter">
          <textarea
            maxlength="500"
            [placeholder]="'qa.label.inputEvaluation' | translate"
            [attr.aria-label]="'qa.label.inputEvaluation' | translate"
            [(ngModel)]="comment"
          ></textarea>
        </label>
        <p class="small ink-050">{{ 'qa.tips.ratingOnce' | translate }}</p>
      </div>
    </app-picker-frame>
  `,
  styleUrl: '../letter.css',
  styles: `
    .form {
      display: grid;
      justify-items: center;
      gap: 16px;
      padding: 16px var(--vt-edge);
    }
    .choice {
      display: flex;
      gap: 12px;
    }
    .letter {
      justify-self: stretch;
      margin: 0;
    }
    textarea {
      min-height: 72px;
    }
  `,
})
export class QaEvaluatePage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly form = new KeptForm();
  readonly answer_rate = input<QaAnswerRate>();
  readonly answerId = input('');

  protected readonly satisfactions = [
    { value: '1', label: 'qa.label.satisfied' },
    { value: '0', label: 'qa.label.dissatisfied' },
  ] as const;
  protected readonly is_satisfied = signal<'0' | '1'>('1');
  protected readonly score = signal<number | string>(0);
  protected readonly comment = signal('');
  protected readonly result = computed(() => ({
    is_satisfied: this.is_satisfied(),
    score: Number(this.score()),
    comment: this.comment(),
  }));

  ngOnInit(): void {
    const given = this.answer_rate();
    if (given) {
      this.is_satisfied.set(given.is_satisfied);
      this.score.set(given.score);
      this.comment.set(given.comment);
    }
    // Words whose sending failed wait here.
    this.form.follow(`rating of answer ${this.answerId()}`, [this.is_satisfied, this.score, this.comment]);
  }

  protected confirm(): void {
    void this.common.closeModal(this.result());
  }
}
