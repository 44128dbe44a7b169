/*
 * Pages through the reader's answers and leads from a row either to the question or back into the
 * answer form. The rows are answers, with what they show of the question nested in
 * `question_user`, so a row has two ids that must not be mixed up. Loaded answers pass through
 * `Answers`, and the template asks `latest` for the record to draw.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { latest, taking } from '../../../service/shared-records';
import { PagedList } from '../../../utils/paged-list';
import { Answers, renewAfterAnswers, type ShownAnswer } from '../answers';
import { questionPage } from '../qa-pages';
import { QuestionWordsComponent } from '../question/question-words.component';

/** What the reader has answered. */
@Component({
  selector: 'app-mine',
  imports: [
    DateFormatPipe,
    LongListComponent,
    QuestionWordsComponent,
    RowOfDirective,
    TranslatePipe,
    UserAvatarComponent,
  ],
  template: `
    <app-long-list shape="media" [list]="list" [pull]="false" [msg]="'qa.label.noAnswersOfMine' | translate">
      <ng-template [rowOf]="list" let-answer>
        @let one = latest(answer);
        <article class="question">
          <button type="button" class="about" (click)="goQuestionDetail(one)">
            <h3>{{ one.question_user.question_content }}</h3>
            <span class="low">
              <app-user-avatar
                [width]="24"
                [height]="24"
                [avatar]="one.question_user.mzqheadimg"
                [avatarFrame]="one.question_user.avatar_frame"
              />
              <span class="cut">{{ one.question_user.nickname || ('qa.label.anonymous' | translate) }}</span>
            </span>
          </button>
          <div class="block">
            @if (one.status === '0') {
              <span class="tag warn">{{ 'qa.label.unpublished' | translate }}</span>
            }
            <app-question-words [html]="one.content" [lines]="3" [most]="3" />
          </div>
          <div class="low">
            <span>{{ 'qa.label.publishedAt' | translate }} {{ one.create_time | dateFormat: 'yyyy-MM-dd hh:mm' }}</span>
            @if (one.is_final !== '1') {
              <button type="button" class="btn mini soft" (click)="submitAnswer(one)">
                {{ 'qa.label.editAnswer' | translate }}
              </button>
            }
          </div>
        </article>
      </ng-template>
    </app-long-list>
  `,
  styles: `
    .about {
      width: 100%;
      text-align: left;
    }
    h3 {
      overflow-wrap: anywhere;
    }
    .btn {
      margin-left: auto;
    }
  `,
})
export class QaMyAnswerListComponent {
  /**
   * Takes in what the list loads; `Questions` has no part here, as the rows are answers.
   */
  private readonly answers = inject(Answers);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly latest = latest<ShownAnswer>;

  /**
   * No `isWhole` is given, as no total is read from these answers: where the list ends is left to
   * `PagedList`.
   */
  readonly list = new PagedList<ShownAnswer>({
    // The answer's own id, not `question_id`: two answers to one question would be two rows.
    idOf: ({ id }) => id,
    load: (page) =>
      this.http
        .post('?route=qa/answer/search', { page, pageSize: 20, question_id: '', type: '1' })
        .pipe(taking(this.answers.take)),
    refreshDelay: 1500,
  });

  constructor() {
    // `list` is a field and so already set when the constructor's body runs; these calls depend on
    // that.
    ownList(this.list);
    renewAfterAnswers(this.list);
  }

  /**
   * The type comes from the nested question, and decides both the path and the query. Question 7
   * of type '1' opens `qa/question-details-my/7` with `mine` as 'false'; of another type it opens
   * `qa/question-details/7` without a query.
   */
  protected goQuestionDetail({ question_id, question_user }: ShownAnswer): void {
    const type = question_user.question_type;
    const name = this.common.getLangByPath('qa.title.qusDetails');
    this.common.gotoDetail(questionPage(question_id, type), type === '1' ? { mine: 'false' } : null, { name });
  }

  /**
   * The question's id goes into the path and the answer's into the query: answer 12 to question 7
   * opens `qa/submit-answer/7` with `aid` 12. The method relies on the template for the condition,
   * which offers the button only while `is_final` is not '1'.
   */
  protected submitAnswer({ question_id, id }: ShownAnswer): void {
    const name = this.common.getLangByPath('qa.label.editAnswer');
    const config = { needlogin: true, fullscreen: true, name };
    this.common.gotoDetail(`qa/submit-answer/${question_id}`, { aid: id }, config);
  }
}
