/*
 * Pages through the questions put to the reader, twenty at a time, and leads from a row to the
 * question or to the form for its answer. What a request brings passes through `Questions` on its
 * way into the list, and the template draws a row from what `latest` gives for it, not from the
 * list's item directly. The total that the server reports is kept beside the list: it goes out
 * again with the next request and tells when the list is whole.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { latest, taking } from '../../../service/shared-records';
import { escaped } from '../../../utils/escaped';
import { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { renewAfterAnswers } from '../answers';
import { followQuestions, Questions, type ShownQuestion } from '../questions';

/** Questions that somebody pays the reader to answer. */
@Component({
  selector: 'app-invite',
  imports: [DateFormatPipe, FaceTextDirective, LongListComponent, RowOfDirective, TranslatePipe, UserAvatarComponent],
  template: `
    <app-long-list shape="media" [list]="list" [pull]="false" [msg]="'qa.label.noInvitations' | translate">
      <ng-template [rowOf]="list" let-question>
        @let one = latest(question);
        <article class="question">
          <div class="who">
            <app-user-avatar
              class="out"
              [width]="32"
              [height]="32"
              [avatar]="one.ask_mzqheadimg"
              [avatarFrame]="one.ask_avatar_frame"
            />
            <div class="lines">
              <div class="name">
                <b>{{ one.ask_nickname || ('qa.label.anonymous' | translate) }}</b>
              </div>
              <div class="when num">
                {{ one.create_time | dateFormat: 'yyyy-MM-dd hh:mm' }} {{ 'qa.label.askYou' | translate }}
              </div>
            </div>
            <!-- What the asker has rated for good stays as it is. -->
            @if (one.answer_rate[0]?.status !== '1') {
              <button type="button" class="btn mini" [class.soft]="one.is_answer === '1'" (click)="submitAnswer(one)">
                {{ (one.is_answer === '1' ? 'qa.label.editAnswer' : 'qa.label.writeAnswer') | translate }}
              </button>
            }
          </div>
          <button type="button" class="text" (click)="goQuestionDetail(one)">
            <span class="cut-3" [faceText]="escaped(one.content)"></span>
          </button>
        </article>
      </ng-template>
    </app-long-list>
  `,
  styles: `
    .text {
      width: 100%;
      text-align: left;
      font-size: var(--vt-text-title);
      line-height: var(--vt-lead-title);
      overflow-wrap: anywhere;
    }
  `,
})
export class QaInviteListComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly questions = inject(Questions);
  private readonly user = stored('userinfo');
  /**
   * The total last reported, 0 before the first answer. A refresh does not reset it, so the
   * request for page 1 then carries the former total.
   */
  private count = 0;
  /**
   * Templates reach only members of their class, so imported functions need a field here.
   */
  protected readonly escaped = escaped;
  protected readonly latest = latest<ShownQuestion>;

  readonly list = new PagedList<ShownQuestion>({
    idOf: ({ id }) => id,
    // `tap` stands before `taking` because it reads `count` off the answer as it came, and so the
    // total is set before the questions are passed on. Number and text both work: '45' gives 45.
    // An answer without `count` gives NaN, and the former total stays.
    load: (page) =>
      this.http.post('?route=qa/question/get_invited', { page, pageSize: 20, keywords: '', count: this.count }).pipe(
        tap(({ count }) => (this.count = parseInt(String(count)) || this.count)),
        taking(this.questions.take),
      ),
    // With a total of 45, 20 and 40 questions leave the list open and 45 close it. While the total
    // is 0, even an empty list is whole.
    isWhole: (questions) => questions.length >= this.count,
    refreshDelay: 1500,
  });

  constructor() {
    ownList(this.list);
    followQuestions(this.list);
    renewAfterAnswers(this.list);
  }

  /**
   * Only a question of type '1' takes the `mine` query along; for others the query is null.
   */
  protected goQuestionDetail(question: ShownQuestion): void {
    const query = question.type === '1' ? { mine: 'false' } : null;
    this.questions.open(question, query, { name: this.common.getLangByPath('qa.title.qusDetails') });
  }

  protected submitAnswer({ id, type }: ShownQuestion): void {
    // Read at the moment of the tap, so rights that changed since the list was drawn count.
    // Without a stored user `rights` is undefined and the alert comes. The type decides which
    // right is needed: with `create_public_qa` alone, a question of type '1' is refused and one of
    // another type opens the form.
    const rights = this.user()?.page_authority.create;
    if (!(type === '1' ? rights?.create_paid_qa : rights?.create_public_qa)) {
      this.common.openAlert(this.common.getLangByPath('qa.label.insufficientPrivilege'));
      return;
    }
    const name = this.common.getLangByPath('qa.label.writeAnswer');
    this.common.gotoDetail(`qa/submit-answer/${id}`, null, { needlogin: true, fullscreen: true, name });
  }
}
