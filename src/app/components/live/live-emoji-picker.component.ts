import { Component, output } from '@angular/core';
import type { Emoticon } from '../../utils/records';
import { ChatEmojiPickerComponent } from '../chat/chat-emoji-picker.component';

/** The faces of live rooms. */
@Component({
  selector: 'app-live-emoji-picker',
  imports: [ChatEmojiPickerComponent],
  template: '<app-chat-emoji-picker isLive (chosen)="onClick.emit($event)" />',
  host: { class: 'holdfocus' },
})
export class LiveEmojiPickerComponent {
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- as the other pickers call it
  readonly onClick = output<Emoticon>();
}
