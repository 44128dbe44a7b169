/*
 * Shows the mean scores of a course above a paged list of ratings that the parent makes and hands
 * in. A deletion runs from the question to the request, and from there to the toast, the removal
 * from that same list and the `deleted` event. The means come from the course's record, which
 * nothing here recalculates, so it's up to the parent to react to the event.
 */
import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CourseRate } from '../../../../contract/edu/course_rate';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { Sending } from '../../service/sending';
import { watch } from '../../service/shared-records';
import type { PagedList } from '../../utils/paged-list';
import { plainText } from '../../utils/plain-text';
import { stored } from '../../utils/stored';
import { IconDirective } from '../common/icon/icon.directive';
import { LongListComponent } from '../long-list/long-list.component';
import { RowOfDirective } from '../long-list/row-of.directive';
import { RatingCardComponent } from '../people/rating-card.component';
import { calRate } from './course-rules';
import type { ShownCourse } from './courses';
import { ScoreBlockComponent } from './score-block.component';

/** The scores of a course and what its students say. With `mayDelete` one can take one's own rating back. */
@Component({
  selector: 'app-course-ratings',
  imports: [IconDirective, LongListComponent, RatingCardComponent, RowOfDirective, ScoreBlockComponent, TranslatePipe],
  template: `
    <app-score-block [scores]="item().rate" />
    <app-long-list shape="person" [list]="ratings()" [pull]="false" [msg]="'education.text.noRates' | translate">
      <ng-template [rowOf]="ratings()" let-rate>
        <app-rating-card
          hasDate
          [user]="rate.user"
          [stars]="calRate(rate)"
          [comment]="plainText(rate.comment)"
          [addtime]="rate.create_time"
        >
          @if (mayDelete() && rate.uid === userinfo()?.uid) {
            <button type="button" class="btn mini plain" (click)="deleteRate(rate)">
              <svg icon="trash" class="i-16"></svg>{{ 'common.button.delete' | translate }}
            </button>
          }
        </app-rating-card>
      </ng-template>
    </app-long-list>
  `,
  styles: `
    app-long-list {
      --from: 100%;
    }
    .btn {
      margin-top: 8px;
    }
  `,
})
export class CourseRatingsComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly sending = new Sending();

  readonly course = input.required<ShownCourse>();
  /**
   * The template takes the scores from here and not from `course`.
   */
  protected readonly item = watch(this.course);
  /**
   * The parent's own list and not a copy: a row removed here is gone for everybody who holds it.
   */
  readonly ratings = input.required<PagedList<CourseRate>>();
  /**
   * The bare attribute `mayDelete` counts as true. Even then the button appears only at ratings
   * whose `uid` is the reader's.
   */
  readonly mayDelete = input(false, { transform: booleanAttribute });
  /** The means of the course are others now. */
  readonly deleted = output<void>();

  protected readonly userinfo = stored('userinfo');
  protected readonly calRate = calRate;
  protected readonly plainText = plainText;

  protected deleteRate({ id }: CourseRate): void {
    // The id ends the question in brackets, as in "…[57]", and nothing is sent before the reader
    // confirms.
    this.common.openConfirm(`${this.common.getLangByPath('education.text.deleteEvaluation')}[${id}]`, () =>
      this.sending.run(this.http.post('?route=edu/course_rate/delete', { id }), () => {
        this.common.openSuccessToast(this.common.getLangByPath('education.resMsg.deleted'));
        // Taken out by its id, so the pages loaded so far needn't be asked for again.
        this.ratings().remove((rate) => rate.id === id);
        // Comes last, so a parent that listens finds the list already without the rating.
        this.deleted.emit();
      }),
    );
  }
}
