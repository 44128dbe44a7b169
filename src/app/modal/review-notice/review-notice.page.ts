import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';

const questions = [
  ['community.review.why', 'community.review.whyAnswer'],
  ['community.review.long', 'community.review.longAnswer'],
  ['community.review.refused', 'community.review.refusedAnswer'],
] as const;

/** Why a post that was just sent isn't there yet, and what is never let through. */
@Component({
  selector: 'app-review-notice',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'community.review.title' | translate }}</h2>
    <div class="words">
      @for (question of questions; track question[0]) {
        <p class="addCommunity_title">{{ question[0] | translate }}</p>
        <p class="addCommunity_text">{{ question[1] | translate }}</p>
      }
    </div>
    <button type="button" (click)="close()">{{ 'common.button.know' | translate }}</button>
  `,
  styleUrl: './review-notice.page.css',
})
export class ReviewNoticePage {
  private readonly common = inject(CommonService);
  protected readonly questions = questions;

  protected close(): void {
    void this.common.closeModal();
  }
}
