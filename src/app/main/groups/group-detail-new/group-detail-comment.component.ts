import { Component, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RatingCardComponent } from '../../../components/people/rating-card.component';
import { RatingSummaryComponent } from '../../../components/groups/rating-summary.component';
import type { Ratings } from '../../../components/groups/ratings';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';

/** What members think of a circle, on its home. */
@Component({
  selector: 'app-group-detail-comment',
  imports: [LongListComponent, RatingCardComponent, RatingSummaryComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-rating-summary [ratings]="ratings()" />
    <app-long-list
      shape="media"
      [list]="ratings().list"
      [pull]="false"
      [msg]="'community.group.label.nodata' | translate"
    >
      <ng-template [rowOf]="ratings().list" let-rate
        ><app-rating-card
          [user]="rate.user"
          [stars]="rate.rate_of_group"
          [comment]="rate.comment"
          [addtime]="rate.addtime"
          [answer]="rate.comment_reply?.comment"
      /></ng-template>
    </app-long-list>
  `,
  styles: `
    /* Under the bar and the pinned tabs. */
    :host {
      display: block;
      scroll-margin-top: calc(2 * var(--vt-bar) + 6px + var(--ion-safe-area-top, 0px));
    }
  `,
})
export class GroupDetailCommentComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly ratings = input.required<Ratings>();

  showFirst(): void {
    this.element.scrollIntoView({ behavior: 'smooth' });
  }
}
