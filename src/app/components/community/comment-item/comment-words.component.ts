import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CommentReply } from '../../../../../contract/community/article';
import { UserPages } from '../../../service/posts/user-pages';
import { FaceTextDirective } from '../face-text/face-text.directive';

/** What somebody said: whom he answers, whom he mentions, and his words. */
@Component({
  selector: 'app-comment-words',
  imports: [FaceTextDirective, TranslatePipe],
  template: `
    @if (data().reply_to; as answered) {
      <span class="ink-050">{{ 'education.text.reply' | translate }} {{ answered.nickname }}: </span>
    }
    @for (user of data().at; track user.uid) {
      <button type="button" class="accent" (click)="gotoUserHome($event, user.uid)">
        &#64;{{ user.nickname }}&nbsp;
      </button>
    }
    <span [faceText]="data().content"></span>
  `,
  styles: `
    :host {
      display: block;
      margin-top: 4px;
      scroll-margin-block: 12px;
      overflow-wrap: anywhere;
      cursor: pointer;
    }
    :host:active {
      opacity: 0.6;
    }
    span:last-child {
      white-space: pre-line;
    }
  `,
})
export class CommentWordsComponent {
  private readonly pages = inject(UserPages);
  readonly data = input.required<CommentReply>();

  /** The words around a name choose the comment; the name leads to its user. */
  protected gotoUserHome(event: Event, uid: string): void {
    event.stopPropagation();
    this.pages.gotoUserHome({ uid });
  }
}
