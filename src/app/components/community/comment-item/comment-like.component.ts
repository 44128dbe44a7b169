import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LikeAnimateComponent } from '../../common/like-animate/like-animate.component';

/** The heart at the end of a comment, a reply or an answer. It tells how many like it, where that is known. */
@Component({
  selector: 'app-comment-like',
  imports: [LikeAnimateComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="tap like"
      [class.liked]="isLiked()"
      [attr.aria-pressed]="isLiked()"
      [attr.aria-label]="('community.text.like' | translate) + ' ' + shown()"
    >
      {{ shown() }}<app-like-animate [isLike]="isLiked()" color="--vt-font-color-050" />
    </button>
  `,
  styles: ':host { display: contents; }',
})
export class CommentLikeComponent {
  readonly isLiked = input.required<boolean>();
  readonly count = input('');
  protected readonly shown = computed(() => (Number(this.count()) === 0 ? '' : this.count()));
}
