import { Component, computed, inject, input, output, signal, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { CommonService } from '../../../service/common.service';
import type { LikeType } from '../../../service/event-payloads';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import {
  changedFloor,
  type CommentSelection,
  type Floor,
  likeComment,
  type Reply,
} from '../../../service/posts/comments';
import { commentsFrom } from '../../../service/posts/comments-list';
import { LikeTimer } from '../../../service/posts/like-timer';
import { UserPages } from '../../people/user-pages';
import { listening } from '../../../utils/listening';
import { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { IconDirective } from '../../common/icon/icon.directive';
import { LevelBadgeComponent } from '../../common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../../common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { CommentLikeComponent } from './comment-like.component';
import { CommentWordsComponent } from './comment-words.component';

/** The account of the assistant that answers by itself. */
export const assistantUid = '50';

const keyboardComes = 1000;

/** The bar and the keyboard take their part of the page: what is answered stays above them. */
function keepInView(words: HTMLElement): void {
  const content = words.closest('ion-content');
  if (!content) return;
  const size = new ResizeObserver(() => words.scrollIntoView({ block: 'nearest' }));
  size.observe(content);
  setTimeout(() => size.disconnect(), keyboardComes);
}

/** A comment with its replies. A tap on either chooses whom the reader answers; the page writes the answer. */
@Component({
  selector: 'app-comment-item',
  imports: [
    CommentLikeComponent,
    CommentWordsComponent,
    IconDirective,
    LevelBadgeComponent,
    MyDateTimePipe,
    RoleBadgeComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './comment-item.component.html',
  styleUrl: './comment-item.component.css',
  host: { class: 'floor' },
})
export class CommentItemComponent implements OnInit {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();
  private readonly pages = inject(UserPages);

  readonly data = input.required<Floor>();
  readonly type = input.required<string>();
  readonly commentLikeLype = input.required<LikeType>();
  /** Who wrote what is commented on. */
  readonly author = input('');
  /** "4" is a bounty: its author adopts answers until it is over. */
  readonly articleType = input('');
  readonly isOvertime = input(true);
  readonly onSelectComment = output<CommentSelection>(); // eslint-disable-line @angular-eslint/no-output-on-prefix
  /** The author has chosen this answer, and it is paid. */
  readonly adopted = output<void>();

  protected readonly floor = computed(() => (this.data().revision(), this.data()), { equal: () => false });
  protected readonly assistantUid = assistantUid;
  protected readonly isAdopting = signal(false);
  private readonly likeTimer = new LikeTimer(1000);

  private readonly user = stored('userinfo');
  private readonly replyDisable = computed(
    () => this.articleType() === '4' && !!this.author() && this.user()?.uid === this.author(),
  );
  protected readonly mayAdopt = computed(
    () => !this.isOvertime() && this.replyDisable() && this.data().uid !== this.author(),
  );

  private readonly ask = commentsFrom();
  /** The pages of replies that the reader has asked for. */
  protected readonly pagesOfReplies = new PagedList<Reply>({
    idOf: ({ id }) => id,
    load: (page) => {
      const { aid: target_id, id: floorid } = this.data();
      return this.ask({ comment_type: this.type(), target_id, floorid, page, pageSize: 20 }, this.commentLikeLype());
    },
    arrange: (replies) => this.append(replies),
    renews: 'itself',
  });
  protected readonly isLoading = computed(
    () => this.pagesOfReplies.state() === 'loading' || this.pagesOfReplies.more() === 'loading',
  );
  protected readonly showMoreComments = computed(() => this.pagesOfReplies.page() > 0);

  ngOnInit(): void {
    this.listen(this.events.getLike(), ({ code, type, method, target_id }) => {
      if (code !== '0' || type !== this.commentLikeLype()) return;
      const reply = this.data().comments?.find(({ id }) => id === target_id);
      if (reply && likeComment(reply, method === 'like')) changedFloor(this.data());
    });
  }

  protected loadMore(): void {
    if (this.isLoading()) return;
    if (this.pagesOfReplies.items().length) this.pagesOfReplies.next();
    else this.pagesOfReplies.start();
  }

  protected canLoadMoreComments(): boolean {
    const { comments, count_floor } = this.floor();
    return !comments || !count_floor || !(Number(count_floor) <= comments.length);
  }

  protected doLike(id: string, liked: boolean): void {
    this.likeTimer.tap(this.commentLikeLype(), id, liked);
  }

  protected selectReply(data: Reply, words: HTMLElement): void {
    this.onSelectComment.emit({ floorid: this.data().id, data });
    keepInView(words);
  }

  /** The server pays for an answer once; until it says so the button waits. */
  protected clickReply(floor: Floor): void {
    if (this.isAdopting()) return;
    this.isAdopting.set(true);
    const end = () => this.isAdopting.set(false);
    this.http.post('?route=community/article/reward_select_reply', { rid: floor.id, aid: floor.aid }).subscribe({
      next: ({ errcode }) => {
        if (errcode !== '0') return;
        floor.accept = '1';
        changedFloor(floor);
        this.common.openSuccessToast(this.common.getLangByPath('community.text.adoption_success'));
        this.adopted.emit();
      },
      error: end,
      complete: end,
    });
  }

  protected gotoUserHome(comment: Reply): void {
    this.pages.gotoPerson(comment);
  }

  /** The name leads to its user, the badge behind it to what the level means. */
  protected openAuthor({ target }: Event): void {
    if ((target as Element).closest('.lv')) this.pages.gotoUserlevel(this.data().uid);
    else this.gotoUserHome(this.data());
  }

  /** Some replies may be there already, with the floor or because the reader has just written them. */
  private append(replies: Reply[]): Reply[] {
    const floor = this.data();
    const known = new Set(floor.comments?.map(({ id }) => id));
    floor.comments = [...(floor.comments ?? []), ...replies.filter(({ id }) => !known.has(id))];
    changedFloor(floor);
    return replies;
  }
}
