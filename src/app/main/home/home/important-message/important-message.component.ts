import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import type { ImportantMsgEvent } from '../../../../service/event-payloads';
import { EventService } from '../../../../service/event.service';
import { lastScreen } from '../../../../utils/last-screen';
import { listening } from '../../../../utils/listening';
import { storage } from '../../../../utils/storage';
import { stored } from '../../../../utils/stored';

/** Two messages may have the same title. */
const wordsOf = ({ title, content }: NonNullable<ImportantMsgEvent['data']>): string => `${title}\n${content}`;

/**
 * The newest important message, under the head of the home tab until it is closed. That of the last time is there from
 * the start, so that nothing moves down when the server names it again.
 */
@Component({
  selector: 'app-important-message',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (showInformation()) {
      <div class="bar-line">
        <button class="row grow" (click)="openInformation()">
          <svg icon="info" class="i-16"></svg>
          <span class="grow cut-2">{{ information()?.title }}</span>
          <span class="details">{{ 'cms.title.details' | translate }}</span>
        </button>
        <button class="tap" (click)="close()" [attr.aria-label]="'common.button.close' | translate">
          <svg icon="close" class="i-16"></svg>
        </button>
      </div>
    }
  `,
  styleUrl: './important-message.component.css',
})
export class ImportantMessageComponent {
  private readonly eventService = inject(EventService);
  private readonly listen = listening();
  private readonly closed = stored('closed_message');

  protected readonly information = signal(lastScreen().bundle?.msg_data?.at(-1));
  protected readonly showInformation = computed(() => {
    const message = this.information();
    return !!message?.title && wordsOf(message) !== this.closed();
  });

  constructor() {
    this.listen(this.eventService.getInportantMsg(), ({ code, data }) => {
      if (code === '0' && data) this.information.set(data);
    });
  }

  protected openInformation(): void {
    const content = this.information()?.content ?? '';
    this.eventService.setNotificationData({
      data: [{ code: 'important_msg', title: '', content, order_by: '100', btns: [] }],
    });
  }

  /** It stays closed until there is another message. */
  protected close(): void {
    const message = this.information();
    if (message) storage.write('closed_message', wordsOf(message));
    storage.remove('last_picture');
  }
}
