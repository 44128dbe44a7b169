/*
 * Draws one conversation from the record it is given and hands taps and deletion back to its
 * parent as events. What the row shows is computed from that record, so a new record brings all of
 * it up to date; the row keeps no state of its own.
 */
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatConversation } from '../../../../contract/wchat/conversation';
import { IconDirective } from '../common/icon/icon.directive';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';
import { ChatTimePipe } from './chat-time.pipe';
import { ChatLinePipe } from './chat-words';
import { SwipeDirective } from './swipe';

const most = 99;
const kinds = { image: 'chat.text.image', emoticons: 'chat.text.customEmoji', audio: 'chat.text.audio' } as const;

/**
 * A conversation with its last message; pushed to the left it shows a way to delete it.
 *   <app-conversation-row [chat]="chat" (opened)="openChat(placeOf(chat))" (dropped)="drop(chat)" />
 */
@Component({
  selector: 'app-conversation-row',
  imports: [ChatTimePipe, ChatLinePipe, IconDirective, SwipeDirective, TranslatePipe, UserAvatarComponent],
  templateUrl: './conversation-row.component.html',
  styleUrl: './conversation-row.component.css',
  host: { '[id]': "'chat' + chat().id", '[class.pinned]': "chat().chat_top === '1'" },
})
export class ConversationRowComponent {
  readonly chat = input.required<ChatConversation>();
  /** Among the results of a search. */
  readonly isFound = input(false, { transform: booleanAttribute });
  readonly opened = output<void>();
  readonly dropped = output<void>();

  protected readonly isMuted = computed(() => this.chat().chat_no_notify === '1');
  /**
   * Capped for a small badge: 99 stays 99, and 100 becomes "99+".
   */
  protected readonly unread = computed(() => {
    const { unread } = this.chat();
    // The text "99+" needs its own check, since it turns into NaN in a comparison and NaN > 99 is
    // false.
    return unread === '99+' || unread > most ? '99+' : unread;
  });
  /**
   * A translation key for a last message of a listed kind; an empty kind passes through as it is.
   */
  protected readonly kind = computed(() => {
    const { msg_kind } = this.chat();
    return msg_kind && kinds[msg_kind];
  });
}
