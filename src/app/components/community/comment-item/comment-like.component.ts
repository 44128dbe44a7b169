import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LikeAnimateComponent } from '../../common/like-animate/like-animate.component';

/** The heart at the end of a comment, a reply or an answer. How many like it stands between the tags. */
@Component({
  selector: 'app-comment-like',
  imports: [LikeAnimateComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="tap like"
      [class.liked]="isLiked()"
      [attr.aria-pressed]="isLiked()"
      [attr.aria-label]="'community.text.like' | translate"
    >
      <ng-content /><app-like-animate [isLike]="isLiked()" color="--vt-font-color-050" />
    </button>
  `,
  styles: ':host { display: contents; }',
})
export class CommentLikeComponent {
  readonly isLiked = input.required<boolean>();
}
