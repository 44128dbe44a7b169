import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { InlineButtonComponent } from '../inline-button.component';
import { kinds } from '../kinds';
import { NoticeRowComponent } from '../notice-row.component';
import { ReadMarks } from '../read-marks';
import type { MyMessage } from './my-messages';

/** News of a circle. What has no label brings its own sentence. */
@Component({
  selector: 'app-circle-message',
  imports: [InlineButtonComponent, NoticeRowComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @let message = data();
    <app-notice-row [time]="message.addtime" [isUnread]="isUnread()">
      <app-user-avatar face [width]="42" [height]="42" [avatar]="message.mzqheadimg" />
      <p class="what">
        <app-inline-button>
          <b>{{ message.group_name }}</b>
          {{ (label() ?? '' | translate) || message.words }}
        </app-inline-button>
      </p>
    </app-notice-row>
  `,
})
export class CircleMessageComponent {
  private readonly marks = inject(ReadMarks);

  readonly data = input.required<MyMessage>();

  protected readonly isUnread = computed(() => this.marks.isUnread('community_message', this.data()));
  protected readonly label = computed(() => kinds[this.data().type]?.label);
}
