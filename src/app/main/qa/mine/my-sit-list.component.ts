/*
 * Pages through the answers bought and leads from a row to the page where that answer is read.
 * Unlike the lists of questions and answers beside it, this one puts nothing into shared records:
 * the rows are the items of the request themselves. Likes, visits and the price paid therefore
 * show as they were when the page of the list was loaded.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaSitItem } from '../../../../../contract/qa/visit';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { PagedList } from '../../../utils/paged-list';
import { QaPages } from '../qa-pages';

/** Answers that the reader has paid to read. */
@Component({
  selector: 'app-sit',
  imports: [CountedPipe, GroupedPipe, IconDirective, LongListComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-long-list shape="media" [list]="list" [pull]="false" [msg]="'qa.label.noSitInsOfMine' | translate">
      <ng-template [rowOf]="list" let-one>
        <button type="button" class="question" (click)="pages.gotoSit(one.question_id, one.question_nickname)">
          <h3>{{ one.question_content }}</h3>
          <span class="low">
            <span>{{ one.question_visit_count | counted: ('qa.label.peopleInAttendance' | translate) }}</span>
            <span
              class="thumbs"
              role="img"
              [attr.aria-label]="('qa.label.clickLike' | translate) + ' ' + one.question_like_count"
              ><svg icon="thumb" class="i-16"></svg>{{ one.question_like_count }}</span
            >
            <span
              class="thumbs"
              role="img"
              [attr.aria-label]="('qa.label.clickTap' | translate) + ' ' + one.question_tread_count"
              ><svg icon="thumb" class="i-16 turned"></svg>{{ one.question_tread_count }}</span
            >
            <span class="count-of">
              {{ 'qa.label.paid' | translate }} {{ one.actual_dianquan | grouped }}
              <svg icon="coin" class="i-12"></svg>
            </span>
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
    .low {
      gap: 12px;
    }
  `,
})
export class QaMySitListComponent {
  private readonly http = inject(HttpService);
  /**
   * The template calls `gotoSit` directly. It can pass the nickname unchecked, since `gotoSit`
   * takes the label for an anonymous user as title when the name is empty.
   */
  protected readonly pages = inject(QaPages);

  /**
   * Rows are told apart by the question, not by the purchase, so the list counts on one item for
   * one question.
   */
  readonly list = new PagedList<QaSitItem>({
    idOf: ({ question_id }) => question_id,
    // Handed to the list without `taking`. Whoever adds it must also let the template draw from
    // `latest`, or the rows would go on showing the loaded items.
    load: (page) => this.http.post('?route=qa/visit/search_buy', { page, pageSize: 20 }),
    refreshDelay: 1500,
  });

  constructor() {
    ownList(this.list);
  }
}
