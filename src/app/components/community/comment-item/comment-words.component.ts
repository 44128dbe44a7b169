import { booleanAttribute, Component, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CommentReply } from '../../../../../contract/community/article';
import { type OpenedUser, UserPages } from '../../people/user-pages';
import { FaceTextDirective } from '../face-text/face-text.directive';
import { FoldingComponent } from '../folding/folding.component';

/**
 * What somebody said: whom he answers, whom he mentions, and his words. With `isChoice` a tap chooses it; then the words
 * are the button, since the names beside them are buttons of their own.
 */
@Component({
  selector: 'app-comment-words',
  imports: [FaceTextDirective, FoldingComponent, TranslatePipe],
  template: `
    <app-folding [text]="data().content">
      @if (data().reply_to; as answered) {
        <span class="ink-050">{{ 'education.text.reply' | translate }} {{ answered.nickname }}: </span>
      }
      @for (user of data().at; track user.uid) {
        <button type="button" class="accent" (click)="gotoUserHome($event, user)">
          &#64;{{ user.nickname }}&nbsp;
        </button>
      }
      @if (isChoice()) {
        <span
          role="button"
          tabindex="0"
          [faceText]="data().content"
          [linked]="{ people: data().named, isInButton: true }"
          (keydown.enter)="choose.emit()"
        ></span>
      } @else {
        <span [faceText]="data().content" [linked]="{ people: data().named }"></span>
      }
    </app-folding>
  `,
  styles: `
    :host {
      display: block;
      margin-top: 4px;
      scroll-margin-block: 12px;
      overflow-wrap: anywhere;
    }
    :host(.choice) {
      cursor: pointer;
    }
    :host(.choice):active {
      opacity: 0.6;
    }
    span:last-child {
      white-space: pre-line;
    }
  `,
  host: { '[class.choice]': 'isChoice()', '(click)': 'choose.emit()' },
})
export class CommentWordsComponent {
  private readonly pages = inject(UserPages);
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly data = input.required<CommentReply>();
  readonly isChoice = input(false, { transform: booleanAttribute });
  readonly choose = output<void>();

  /** The words around a name choose the comment; the name leads to its user. */
  protected gotoUserHome(event: Event, user: OpenedUser): void {
    event.stopPropagation();
    this.pages.gotoUserHome(user);
  }
}
