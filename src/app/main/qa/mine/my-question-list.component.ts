/*
 * Pages through the questions that the reader has asked and opens the one tapped. Requests feed
 * the shared `Questions`, which also opens the pages, so the list keeps no logic of its own for
 * either. The template draws from `latest`, which lets a row's status and number of answers come
 * from the shared record.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { latest, taking } from '../../../service/shared-records';
import { PagedList } from '../../../utils/paged-list';
import { followQuestions, Questions, type ShownQuestion } from '../questions';

/** What the reader has asked, everybody or one person. */
@Component({
  selector: 'app-question',
  imports: [CountedPipe, DateFormatPipe, LongListComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-long-list shape="media" [list]="list" [pull]="false" [msg]="'qa.label.noQuestions' | translate">
      <ng-template [rowOf]="list" let-question>
        @let one = latest(question);
        <button type="button" class="question" (click)="questions.open(one)">
          <h3>
            <span class="tag" [class.blue]="one.type === '1'" [class.warn]="one.type !== '1'">{{
              (one.type === '1' ? 'qa.text.toOne' : 'qa.label.public') | translate
            }}</span>
            {{ one.content }}
          </h3>
          <span class="low">
            <span>{{ one.answer_count | counted: ('qa.label.answers' | translate) }}</span>
            @if (one.status !== '1') {
              <span class="tag warn">{{ 'qa.label.unpublished' | translate }}</span>
            }
            <span class="count-of">{{ one.create_time | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}</span>
          </span>
        </button>
      </ng-template>
    </app-long-list>
  `,
  styles: `
    .question {
      width: 100%;
      text-align: left;
    }
    h3 {
      overflow-wrap: anywhere;
    }
  `,
})
export class QaMyQuestionListComponent {
  private readonly http = inject(HttpService);
  /**
   * Not private, because the template calls `questions.open` itself.
   */
  protected readonly questions = inject(Questions);
  protected readonly latest = latest<ShownQuestion>;

  readonly list = new PagedList<ShownQuestion>({
    idOf: ({ id }) => id,
    // `take` is handed over without its object, so it has to work when called as a plain function.
    // `this.questions` is read only when a page is loaded, not while the fields are being set.
    load: (page) =>
      this.http
        .post('?route=qa/question/search', { page, pageSize: 20, keywords: '' })
        .pipe(taking(this.questions.take)),
    refreshDelay: 1500,
  });

  constructor() {
    // Both calls need the finished `list`, which field initialisers have set by now.
    ownList(this.list);
    followQuestions(this.list);
  }
}
