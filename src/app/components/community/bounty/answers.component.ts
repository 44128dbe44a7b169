/*
 * Keeps its own list of adopted answers, built from the post's watched record and then changed by
 * like and ban events. A tap on a like only goes to the timer; the list itself changes when a like
 * event arrives.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { CommunityService } from '../../../service/community.service';
import { EventService } from '../../../service/event.service';
import { LikeTimer } from '../../../service/posts/like-timer';
import { likeComment, type Reply } from '../../../service/posts/comments';
import { type Post, PostService } from '../../../service/posts/post.service';
import { UserPages } from '../../people/user-pages';
import { listening } from '../../../utils/listening';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { CommentLikeComponent } from '../comment-item/comment-like.component';
import { CommentWordsComponent } from '../comment-item/comment-words.component';

/** The answers that the author of a bounty has adopted. */
@Component({
  selector: 'app-post-answers',
  imports: [CommentLikeComponent, CommentWordsComponent, MyDateTimePipe, TranslatePipe, UserAvatarComponent],
  templateUrl: './answers.component.html',
  styleUrl: './answers.component.css',
})
export class AnswersComponent implements OnInit {
  private readonly communityService = inject(CommunityService);
  protected readonly pages = inject(UserPages);
  readonly post = input.required<Post>();

  /**
   * Takes the input signal itself, not its value: a required input cannot be read yet while the
   * fields are being set up.
   */
  private readonly record = inject(PostService).watch(this.post);
  /** Another list only after the post was loaded anew. */
  private readonly rewardlist = computed(() => this.record().rewardlist);
  /**
   * Writable, yet tied to the record: changes made by events last until rewardlist yields another
   * value, then every answer is built again. Each one is a new object, so isLiked is not written
   * onto the record's own. Without a rewardlist the list is empty.
   */
  protected readonly answers = linkedSignal<readonly Reply[]>(() =>
    (this.rewardlist() ?? []).map((answer) => ({
      ...answer,
      isLiked: this.communityService.isLike('community_reply', answer.id),
    })),
  );
  private readonly likeTimer = new LikeTimer(1000);
  private readonly events = inject(EventService);
  private readonly listen = listening();

  /** The last like comes at once, and the post is known only now. */
  ngOnInit(): void {
    this.listen(this.events.getLike(), ({ code, type, method, target_id }) => {
      if (code !== '0' || type !== 'community_reply') return;
      const answer = this.answers().find(({ id }) => id === target_id);
      // A signal compares by identity, so a change inside an answer would go unnoticed without the
      // new array. When likeComment returns false the list stays as it is.
      if (answer && likeComment(answer, method === 'like')) this.answers.update((answers) => [...answers]);
    });
    this.listen(this.events.getBanuser(), ({ code, method, uid }) => {
      // Takes out every answer by the banned uid, not just one.
      if (code === '0' && method === 'ban') this.answers.update((answers) => answers.filter((one) => one.uid !== uid));
    });
  }

  protected doLikeReward(id: string, liked: boolean): void {
    this.likeTimer.tap('community_reply', id, liked);
  }
}
