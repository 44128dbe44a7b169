import { afterNextRender, Component, type ElementRef, inject, Injector, input, output, viewChild } from '@angular/core';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { TranslatePipe } from '@ngx-translate/core';
import type { LikeType } from '../../../service/event-payloads';
import { type CommentSelection, type SentComment, SentComments } from '../../../service/posts/comments';
import type { CommentList } from '../../../service/posts/comments-list';
import { listening } from '../../../utils/listening';
import { ListStateComponent } from '../../common/list-state/list-state.component';
import { ListTailComponent } from '../../common/list-tail/list-tail.component';
import { NoDataComponent } from '../../common/no-data/no-data.component';
import { CommentItemComponent } from '../comment-item/comment-item.component';

/**
 * The comments at the end of a page, inside its `ion-content`. A button between the tags is the next step while there
 * are none.
 *   <app-comments type="news_article" likeType="news_article_comment" [list]="comments" [count]="…" (selected)="…" />
 */
@Component({
  selector: 'app-comments',
  imports: [
    CommentItemComponent,
    IonInfiniteScroll,
    ListStateComponent,
    ListTailComponent,
    NoDataComponent,
    TranslatePipe,
  ],
  template: `
    <h2 class="title">
      {{ 'community.text.comment' | translate }}
      <button
        type="button"
        class="num"
        [attr.aria-label]="('community.text.comment' | translate) + ' ' + count()"
        (click)="list().showUnseen()"
      >
        {{ count() }}
      </button>
      @if (list().unseen().length; as number) {
        <button type="button" class="btn mini soft" (click)="list().showUnseen()">
          {{ 'community.text.newComments' | translate: { number } }}
        </button>
      }
    </h2>
    <div #floors>
      @for (floor of list().items(); track floor.id) {
        <app-comment-item
          [type]="type()"
          [commentLikeLype]="likeType()"
          [data]="floor"
          [author]="author()"
          [articleType]="articleType()"
          [isOvertime]="isOvertime()"
          (onSelectComment)="selected.emit($event)"
          (adopted)="adopted.emit()"
        />
      }
    </div>
    @if (list().items().length) {
      <app-list-tail class="steady" [list]="list()" />
    } @else if (list().state() === 'shown') {
      <app-no-data margin="0 32px 24px" [msg]="'community.text.noComment' | translate"><ng-content /></app-no-data>
    } @else {
      <app-list-state [list]="list()" [rows]="3" />
    }
    <ion-infinite-scroll threshold="800px" (ionInfinite)="list().next($event)" />
  `,
  styles: `
    :host {
      display: block;
      background: var(--vt-card);
    }
    h2 {
      padding: 0 var(--vt-edge);
    }
    .num {
      align-self: stretch;
      font-size: var(--vt-text-small);
      font-weight: var(--vt-weight);
      color: var(--vt-font-color-050);
    }
    .btn {
      margin-left: auto;
    }
  `,
})
export class CommentsComponent {
  readonly list = input.required<CommentList>();
  /** What is commented on, and how likes of its comments are named. */
  readonly type = input.required<string>();
  readonly likeType = input.required<LikeType>();
  /** All there are, with the replies. */
  readonly count = input('');
  /** Who wrote what is commented on. */
  readonly author = input('');
  /** Of posts. A bounty's author adopts answers until it is over. */
  readonly articleType = input('');
  readonly isOvertime = input(true);
  /** Whom the reader wants to answer. */
  readonly selected = output<CommentSelection>();
  readonly adopted = output<void>();
  private readonly floors = viewChild.required<ElementRef<HTMLElement>>('floors');

  constructor() {
    const injector = inject(Injector);
    listening()(inject(SentComments), (sent) => afterNextRender(() => this.showOwn(sent), { injector }));
  }

  /** Whoever has written sees it: the newest stand at the top, perhaps far from where he read. */
  private showOwn({ id, floorid }: SentComment): void {
    const place = this.list()
      .items()
      .findIndex((floor) => [id, floorid].includes(floor.id));
    this.floors().nativeElement.children[place]?.scrollIntoView({ block: 'nearest' });
  }
}
