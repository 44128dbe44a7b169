import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { watch } from '../../../service/shared-records';
import { Answers, type ShownAnswer } from '../answers';
import { QaPages } from '../qa-pages';
import { QuestionWordsComponent } from './question-words.component';

/** An answer in the list below a public question. */
@Component({
  selector: 'app-answer-row',
  imports: [
    CountedPipe,
    DateFormatPipe,
    LevelBadgeComponent,
    QuestionWordsComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  template: `
    @let one = shown();
    <button type="button" class="face" [attr.aria-label]="one.nickname" (click)="pages.gotoUser(one.uid)">
      <app-user-avatar [width]="38" [height]="38" [avatar]="one.mzqheadimg" [avatarFrame]="one.avatar_frame" />
    </button>
    <div class="body">
      <div class="name">
        <b>{{ one.nickname }}</b>
        <app-level-badge [level]="one.answer_level" />
        @if (one.status === '0') {
          <span class="tag warn">{{ 'qa.label.unpublished' | translate }}</span>
        }
      </div>
      <app-question-words
        role="link"
        tabindex="0"
        [html]="one.content"
        [img]="one.img"
        [lines]="3"
        [most]="3"
        (click)="answers.open(one)"
        (keydown.enter)="answers.open(one)"
      />
      <button type="button" class="low" (click)="answers.open(one)">
        <span>{{ one.like_count | counted: ('qa.label.likes' | translate) }}</span>
        <span>{{ one.reply_count | counted: ('qa.label.comment' | translate) }}</span>
        <span class="date">{{ one.comment_time | dateFormat: 'yyyy-MM-dd' }}</span>
      </button>
    </div>
  `,
  styles: `
    :host {
      background: var(--vt-card);
    }
    .face {
      align-self: flex-start;
    }
    app-question-words {
      margin-top: 4px;
      cursor: pointer;
    }
    .low {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 36px;
      margin-bottom: -8px;
      font-size: var(--vt-text-small);
      color: var(--vt-font-color-050);
      font-variant-numeric: tabular-nums;
    }
    .date {
      margin-left: auto;
    }
  `,
  host: { class: 'floor' },
})
export class AnswerRowComponent {
  protected readonly answers = inject(Answers);
  protected readonly pages = inject(QaPages);
  readonly answer = input.required<ShownAnswer>();
  protected readonly shown = watch(this.answer);
}
