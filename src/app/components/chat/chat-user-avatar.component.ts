import { Component } from '@angular/core';
import { MzqheadPipe } from '../../pipes/mzqhead.pipe';
import { CalmSrcDirective } from '../common/calm-src/calm-src.directive';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';

/**
 * A face beside a message. Without a frame it fills its box, unlike `app-user-avatar`, whose faces stand on one line
 * with and without frames.
 */
@Component({
  selector: 'app-chat-user-avatar',
  imports: [CalmSrcDirective, MzqheadPipe],
  templateUrl: '../common/user-avatar/user-avatar.component.html',
  styleUrl: '../common/user-avatar/user-avatar.component.css',
  styles: ':host(.full) { padding: 0; } :host(.full) .head { width: 100%; }',
  host: { '[class.full]': '!frame()' },
})
export class ChatUserAvatarComponent extends UserAvatarComponent {}
