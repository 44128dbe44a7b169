/*
 * Shows one search result with its sender, time and content. Words appear when the message has
 * neither an image nor a media type; an image or sticker becomes a link, and other media a button.
 * Which message is open or playing is up to the parent: taps go out as events, and the answer
 * comes back through the inputs.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatMessage } from '../../../../contract/wchat/wmsg';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';
import { ChatWords } from './chat-words';

/**
 * A message that a search has found: one line, or all of it after a tap. Pictures and stickers are links.
 *   <app-found-message [message]="message" [isWhole]="…" [isPlaying]="…" (tapped)="…" (played)="…" />
 */
@Component({
  selector: 'app-found-message',
  imports: [DateFormatPipe, TranslatePipe, UserAvatarComponent],
  template: `
    @let found = message();
    <button type="button" class="rest-it" [attr.aria-expanded]="isWhole()" (click)="tapped.emit()">
      <app-user-avatar [avatar]="found.mzqheadimg" [avatarFrame]="found.avatar_frame" [width]="40" [height]="40" />
      <span class="grow">
        <span class="name">
          <b>{{ found.remark_name }}</b>
          <span class="when num">{{ found.addtime | dateFormat: 'MM-dd hh:mm' }}</span>
        </span>
        @if (!found.image && !found.media_type && found.content) {
          <span
            class="what"
            [class.cut]="!isWhole()"
            [innerHTML]="isWhole() ? words.of(found) : words.lineOf(found)"
          ></span>
        }
      </span>
    </button>
    @if (link(); as address) {
      <a class="accent" target="_blank" rel="noopener noreferrer" [href]="address">
        [{{ (found.image ? 'chat.text.image' : 'chat.text.customEmoji') | translate }}]
      </a>
    } @else if (found.media_type && !found.image) {
      <button type="button" class="accent" (click)="played.emit()">
        [{{ (isPlaying() ? 'chat.text.playing' : 'chat.text.audio') | translate }}]
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      padding: 12px var(--vt-edge);
      background: var(--vt-card);
    }
    .rest-it {
      display: flex;
      gap: 12px;
      width: 100%;
      text-align: left;
    }
    .when {
      margin-left: auto;
      padding-left: 8px;
      flex: none;
    }
    .what {
      display: block;
      margin-top: 2px;
      color: var(--vt-font-color-070);
      overflow-wrap: anywhere;
    }
    .accent {
      display: inline-flex;
      align-items: center;
      min-height: 32px;
      margin: -10px 0 -8px 52px;
    }
  `,
})
export class FoundMessageComponent {
  readonly message = input.required<ChatMessage>();
  /** All of its text shows. */
  readonly isWhole = input(false);
  /**
   * Changes the label of the button alone; the sound itself is played elsewhere.
   */
  readonly isPlaying = input(false);
  /**
   * Emitted on every tap, whether the message is open or not, so the parent decides if a second
   * one closes it.
   */
  readonly tapped = output<void>();
  readonly played = output<void>();

  /**
   * Both forms of the text are kept per message object, so opening and closing a result cleans
   * each form once. New content in the same object would not show; it takes a new object.
   */
  protected readonly words = inject(ChatWords);
  /**
   * Empty for anything with a media type, which lets the template go on to the button for playing.
   * The image comes before the sticker here because the template picks the link's label in the
   * same order: with both present, address and label still belong together.
   */
  protected readonly link = computed(() => {
    const { image, emoticons, media_type } = this.message();
    return media_type ? '' : image || emoticons;
  });
}
