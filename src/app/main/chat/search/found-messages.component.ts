/*
 * Lists the messages it is given and keeps which one is unfolded. Playback is left to the
 * VoicePlayer that the surrounding page provides, so the page can stop a clip that was started
 * here.
 */
import { Component, inject, input, signal } from '@angular/core';
import type { ChatMessage } from '../../../../../contract/wchat/wmsg';
import { FoundMessageComponent } from '../../../components/chat/found-message.component';
import { VoicePlayer } from '../voice-player';

/** Results of a search, the newest first. One at a time shows all of its text. */
@Component({
  selector: 'app-found-messages',
  imports: [FoundMessageComponent],
  template: `
    @for (message of messages(); track message.unique_id) {
      <app-found-message
        [message]="message"
        [isWhole]="showId() === message.unique_id"
        [isPlaying]="player.playingAudio() === keyOf(message)"
        (tapped)="toggle(message)"
        (played)="player.toggle(keyOf(message), message.media_src)"
      />
    }
  `,
  styles: `
    app-found-message + app-found-message {
      border-top: var(--vt-hair) solid var(--vt-line);
    }
  `,
})
export class FoundMessagesComponent {
  readonly messages = input.required<readonly ChatMessage[]>();
  protected readonly player = inject(VoicePlayer);
  /**
   * Holds the unique_id of the unfolded message; empty means that all are folded.
   */
  protected readonly showId = signal('');
  protected readonly keyOf = ({ unique_id }: ChatMessage): string => `audio${unique_id}`;

  protected toggle({ unique_id }: ChatMessage): void {
    // A tap on the unfolded message folds it; a tap on another one replaces the id, which folds
    // the first.
    this.showId.update((shown) => (shown === unique_id ? '' : unique_id));
  }
}
