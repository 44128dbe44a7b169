import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { CommonService } from '../../../service/common.service';
import { openPictures } from '../open-pictures';

/** An answer, and below it what its reader has paid for, where its author has changed it since. */
@Component({
  selector: 'app-answer-text',
  imports: [ReadingComponent, TranslatePipe],
  template: `
    <app-reading [content]="answer().content" (openPicture)="openPictures($event)" />
    @if (answer().paid_content; as paid) {
      <h3>{{ 'qa.text.paidWords' | translate }}</h3>
      <app-reading class="paid" [content]="paid" (openPicture)="openPictures($event)" />
    }
  `,
  styles: `
    h3 {
      margin-top: 16px;
      padding-top: 12px;
      border-top: var(--vt-hair) solid var(--vt-line);
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
    }
    .paid {
      color: var(--vt-font-color-070);
    }
  `,
})
export class AnswerTextComponent {
  readonly answer = input.required<{ content: string; paid_content?: string }>();
  protected readonly openPictures = openPictures(inject(CommonService));
}
