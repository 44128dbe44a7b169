/*
 * Shows the quoted message under a bubble as a voice line, a thumbnail or text, and handles the
 * tap on it. The signals isVoice and picture decide both what the template draws and what
 * expandQuote does, so the two stay in step. Whether the text is unfolded is kept on the bubble,
 * not here, so it outlasts this component.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatWords } from '../../../components/chat/chat-words';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { Bubble } from '../../../service/chat/bubble';
import { VoicePlayer } from '../voice-player';
import { MessageActions } from './message-actions';

const thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_96,h_96/quality,q_90';

/** What a message answers to, under its bubble: one line, or all of it after a tap. */
@Component({
  selector: 'app-quote-block',
  imports: [IconDirective, TranslatePipe],
  template: `
    @let quote = data();
    <button type="button" class="under" (click)="expandQuote()">
      <span [class.folded]="!bubble().showExpand() && !picture()">
        @if (quote.nickname) {
          <span>{{ quote.nickname }}{{ 'common.label.colon' | translate }}</span>
        }
        @if (isVoice()) {
          [{{ 'chat.text.audio' | translate }}: {{ quote.media_long }}″
          <svg [icon]="isPlaying() ? 'pause' : 'play'" class="i-16"></svg> ]
        } @else if (picture(); as address) {
          <img alt="" draggable="false" width="48" height="48" [src]="address" />
        } @else {
          <span [innerHTML]="bubble().showExpand() ? words.of(quote) : words.lineOf(quote)"></span>
        }
      </span>
    </button>
  `,
  styles: `
    :host {
      display: block;
      max-width: 100%;
    }
    .under {
      max-width: 100%;
      text-align: left;
      overflow-wrap: anywhere;
    }
    .folded {
      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 1;
      overflow: hidden;
    }
    img {
      display: inline-block;
      vertical-align: middle;
      border-radius: 4px;
      object-fit: cover;
      opacity: var(--vt-picture-dim);
    }
    svg {
      vertical-align: -3px;
    }
  `,
})
export class QuoteBlockComponent {
  readonly bubble = input.required<Bubble>();
  protected readonly words = inject(ChatWords);
  private readonly actions = inject(MessageActions);
  private readonly player = inject(VoicePlayer);

  /**
   * Use this component only for a message that has quote_data: it is null where nothing is quoted,
   * and the signals below read its fields without a check.
   */
  protected readonly data = computed(() => this.bubble().message().quote_data!);
  /**
   * With status '3' the quote counts neither as voice nor as picture, even if its media fields are
   * filled, and falls through to the text.
   */
  private readonly isThere = computed(() => this.data().status !== '3');
  protected readonly isVoice = computed(() => this.isThere() && this.data().media_long > 0 && !!this.data().media_src);
  protected readonly picture = computed(() => {
    const { image, emoticons } = this.data();
    // An image wins over a sticker; with neither, the result is an empty string and the template
    // goes on to the text.
    const address = this.isThere() && (image || emoticons);
    return address ? address + thumbnail : '';
  });
  /**
   * Both ids are needed: messages 8 and 9 that quote the same clip 5 get quote58 and quote59, so
   * only the tapped block shows the pause icon.
   */
  private readonly key = computed(() => {
    const { quote_unique_id, id } = this.bubble().message();
    return `quote${quote_unique_id}${id}`;
  });
  protected readonly isPlaying = computed(() => this.player.playingAudio() === this.key());

  /** A quoted clip plays, a picture opens larger. */
  protected expandQuote(): void {
    const { image, emoticons, media_src } = this.data();
    // The player and the viewer get the plain addresses; the thumbnail suffix is for the small
    // image only.
    if (this.isVoice()) this.player.toggle(this.key(), media_src);
    else if (this.picture()) void this.actions.openSingle(image || emoticons);
    else this.bubble().showExpand.update((isShown) => !isShown);
  }
}
