/*
 * Shows two figures of a post's watched record, rewardtotal in the tag and rewardlast as the
 * number inside a translated sentence. Nothing is calculated or kept here; the template reads the
 * record signal, so a new record redraws both.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Post, PostService } from '../../../service/posts/post.service';
import { IconDirective } from '../../common/icon/icon.directive';

/** What the author of a bounty gives for good answers, and what is left of it. Stands before the question. */
@Component({
  selector: 'app-post-bounty',
  imports: [IconDirective, TranslatePipe],
  template: `
    <span class="tag gold"
      ><svg icon="coin" class="i-12"></svg>{{ 'community.text.bounty' | translate }} {{ record().rewardtotal }}</span
    >
    <span class="num">{{ 'community.text.bountyLeft' | translate: { coins: record().rewardlast } }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      margin-bottom: 4px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
    }
    .tag {
      top: 0;
    }
  `,
})
export class BountyComponent {
  readonly post = input.required<Post>();
  /**
   * Must stay below the input, since fields are set up in order and this one hands over the
   * signal.
   */
  protected readonly record = inject(PostService).watch(this.post);
}
