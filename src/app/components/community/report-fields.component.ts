import { Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { reportReasons } from './report-reasons';
import type { ReportWriting } from './report-writing';

/** Why something is reported, and a line for some words. */
@Component({
  selector: 'app-report-fields',
  imports: [FormsModule, TranslatePipe],
  template: `
    <div class="reasons" role="radiogroup" [attr.aria-label]="'community.text.reportReason' | translate">
      @for (option of reasons; track option.code) {
        <button
          type="button"
          class="chip"
          role="radio"
          [class.on]="option.code === reason()"
          [attr.aria-checked]="option.code === reason()"
          (click)="reason.set(option.code)"
        >
          {{ option.label | translate }}
        </button>
      }
    </div>
    <label class="input">
      <input
        class="grow"
        maxlength="300"
        [placeholder]="'community.text.complaintPlaceholder' | translate"
        [attr.aria-label]="'community.text.complaintPlaceholder' | translate"
        [(ngModel)]="writing().content"
      />
    </label>
  `,
  styles: `
    :host {
      display: contents;
    }
    .reasons {
      display: flex;
      flex-wrap: wrap;
      gap: 12px 8px;
    }
  `,
})
export class ReportFieldsComponent {
  /** Its code. */
  readonly reason = model('');
  readonly writing = input.required<ReportWriting>();
  protected readonly reasons = reportReasons;
}
