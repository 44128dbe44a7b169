import { Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { GrowingDirective } from '../../common/growing/growing.directive';

/** What a free circle asks those who want to join: `<app-question-fields [(questions)]="questions" />`. */
@Component({
  selector: 'app-question-fields',
  imports: [FormsModule, GrowingDirective, TranslatePipe],
  template: `
    @for (question of questions(); track $index) {
      <label class="cell">
        <span class="label">{{ label() | translate }}{{ $index + 1 }}</span>
        <textarea
          appGrowing
          rows="1"
          maxlength="100"
          [placeholder]="'groupSetting.label.please' | translate"
          [ngModel]="question"
          (ngModelChange)="set($index, $event)"
        ></textarea>
      </label>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .cell {
      --from: 12px;
      align-items: flex-start;
      padding-block: 14px;
    }
    .label {
      flex: none;
      color: var(--vt-font-color-070);
    }
    textarea {
      flex: 1;
      min-width: 0;
      min-height: 24px;
      border: 0;
      outline: 0;
      resize: none;
      font: inherit;
      color: inherit;
      background: none;
    }
  `,
})
export class QuestionFieldsComponent {
  readonly questions = model.required<readonly string[]>();
  readonly label = input('groupSetting.label.question');

  protected set(index: number, question: string): void {
    this.questions.update((questions) => questions.map((one, place) => (place === index ? question : one)));
  }
}
