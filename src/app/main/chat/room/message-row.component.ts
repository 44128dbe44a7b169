/*
 * Shows one message of a room as a row. Everything is derived by computed signals from two inputs,
 * the bubble and the one above it: the kind of content, whose message it is, the time, the name,
 * and the size of a picture or voice. RoomState and PressMenu have no root provider, so a parent
 * must provide them, and rows under that parent share one room and one open menu.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatTimePipe } from '../../../components/chat/chat-time.pipe';
import { ChatUserAvatarComponent } from '../../../components/chat/chat-user-avatar.component';
import { ChatWords } from '../../../components/chat/chat-words';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { RoleBadgeComponent } from '../../../components/common/role-badge/role-badge.component';
import { type Bubble, isGone, isOfUser } from '../../../service/chat/bubble';
import { clipOf, MessageActions } from './message-actions';
import { MessageMenuComponent } from './message-menu.component';
import { pictureBox } from './picture-box';
import { PressMenu } from './press-menu';
import { QuoteBlockComponent } from './quote-block.component';
import { RoomState } from './room-state';
import { VoicePlayer } from '../voice-player';

/** After such a pause the time stands between two messages. */
const pause = 300;
const pictureWidth = 196;

/** How wide a voice message is, by its seconds. */
const calcAudioWidth = (seconds: number): number => Math.min(262, 72 + 5 * seconds);

/** One message of the room: words, a picture, a sticker, a voice, or a notice in the middle. */
@Component({
  selector: 'app-message-row',
  imports: [
    CalmSrcDirective,
    ChatTimePipe,
    ChatUserAvatarComponent,
    IconDirective,
    MessageMenuComponent,
    QuoteBlockComponent,
    RoleBadgeComponent,
    TranslatePipe,
  ],
  templateUrl: './message-row.component.html',
  styleUrl: './message-row.component.css',
  host: { role: 'article' },
})
export class MessageRowComponent {
  readonly bubble = input.required<Bubble>();
  /** The message above it. */
  readonly before = input<Bubble>();

  protected readonly actions = inject(MessageActions);
  protected readonly menu = inject(PressMenu);
  private readonly room = inject(RoomState);
  private readonly player = inject(VoicePlayer);
  private readonly words = inject(ChatWords);

  protected readonly message = computed(() => this.bubble().message());
  protected readonly isOwn = computed(() => this.room.isOwn(this.message()));
  protected readonly content = computed(() => this.words.of(this.message()));
  protected readonly kind = computed(() => {
    const message = this.message();
    // This test comes first: a message that is gone shows as a notice even if its media_type is
    // '1' or it still has an image.
    if (isGone(message) || !isOfUser(message)) return 'notice';
    if (message.media_type === '1') return 'voice';
    return message.emoticons || message.image ? 'picture' : 'text';
  });
  protected readonly time = computed(() => {
    const { addtime } = this.message();
    // Both times are in seconds. After one at 1000, a message at 1300 gives 0, no time, and one at
    // 1301 gives its own. Without a message above, 0 is subtracted, so the first row shows its
    // time.
    return addtime - (this.before()?.message().addtime ?? 0) > pause ? addtime : 0;
  });
  /** Others' names stand above their bubbles, but for a friend's: his is the room's. */
  protected readonly hasName = computed(() => {
    const isShared = ['2', '5'].includes(this.message().msg_type);
    return isShared && !this.isOwn() && !!this.room.detail();
  });
  /**
   * Stickers get a square of 120. An upload named like x_400x300.jpg gets 196 by 147, and a very
   * tall one stops at 196 by 314.
   */
  protected readonly picture = computed(() =>
    pictureBox(this.message(), this.bubble().preview(), this.message().emoticons ? 120 : pictureWidth),
  );
  protected readonly voiceKey = computed(() => clipOf(this.bubble()));
  protected readonly isPlaying = computed(() => this.player.playingAudio() === this.voiceKey());
  /**
   * 10 seconds give 122; from 38 seconds on the width stays 262.
   */
  protected readonly voiceWidth = computed(() => calcAudioWidth(this.message().media_long));
}
