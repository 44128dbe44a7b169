import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { InlineButtonComponent } from '../inline-button.component';
import { kinds } from '../kinds';
import { NoticeRowComponent } from '../notice-row.component';
import { ReadMarks } from '../read-marks';
import type { MyMessage } from './my-messages';

/** News of a circle. What has no label brings its own sentence. */
@Component({
  selector: 'app-circle-message',
  imports: [FaceTextDirective, InlineButtonComponent, NoticeRowComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @let message = data();
    <app-notice-row [time]="message.addtime" [isUnread]="isUnread()">
      <app-user-avatar face [width]="42" [height]="42" [avatar]="message.mzqheadimg" />
      <p class="what">
        <app-inline-button>
          <b>{{ message.group_name }}</b>{{ sentence((label() ?? '' | translate) || message.words) }}
        </app-inline-button>
      </p>
      @if (message.account) {
        <p class="said-it num" [faceText]="message.account"></p>
      }
    </app-notice-row>
  `,
})
export class CircleMessageComponent {
  private readonly marks = inject(ReadMarks);

  readonly data = input.required<MyMessage>();

  protected readonly isUnread = computed(() => this.marks.isUnread('community_message', this.data()));
  protected readonly label = computed(() => kinds[this.data().type]?.label);

  /** "Gold has pinned your post", but "Gold: your membership has ended". */
  protected sentence(words: string): string {
    return words.startsWith(':') ? words : ` ${words}`;
  }
}
