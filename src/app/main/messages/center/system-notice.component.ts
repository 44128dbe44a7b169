import { Component, computed, inject, input } from '@angular/core';
import type { SystemMessage } from '../../../../../contract/common/message';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { FaceChangePipe } from '../../../pipes/face-change.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { InlineButtonComponent } from '../inline-button.component';
import { NoticeRowComponent } from '../notice-row.component';
import { ReadMarks } from '../read-marks';

/** An announcement of the house: all of it stands here, so a tap only marks it read. */
@Component({
  selector: 'app-system-notice',
  imports: [FaceChangePipe, IconDirective, InlineButtonComponent, NoticeRowComponent, SafeHtmlPipe],
  template: `
    @let notice = data();
    <app-notice-row exact [time]="notice.page_time" [isUnread]="isUnread()" (click)="setMsgRead()">
      <span face class="sign-of"><svg icon="bell" class="i-20"></svg></span>
      <p>
        <app-inline-button [disabled]="!isUnread()">
          <b>{{ notice.title }}</b>
        </app-inline-button>
      </p>
      <div class="what" [innerHTML]="notice.content | faceChange: 'small' | safeHtml"></div>
    </app-notice-row>
  `,
})
export class SystemNoticeComponent {
  private readonly marks = inject(ReadMarks);

  readonly data = input.required<SystemMessage>();

  protected readonly isUnread = computed(() => this.marks.isUnread('system_message', this.data()));

  protected setMsgRead(): void {
    void this.marks.setMsgRead('system_message', this.data());
  }
}
