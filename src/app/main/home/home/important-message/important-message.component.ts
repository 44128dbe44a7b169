import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { EventService } from '../../../../service/event.service';
import { listening } from '../../../../utils/listening';

/** The newest important message, under the head of the home tab until it is closed. */
@Component({
  selector: 'app-important-message',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (showInformation()) {
      <div class="bar-line">
        <button class="row grow" (click)="openInformation()">
          <svg icon="info" class="i-16"></svg>
          <span class="cut">{{ information().title }}</span>
          <span class="details">{{ 'cms.title.details' | translate }}</span>
        </button>
        <button class="tap" (click)="showInformation.set(false)" [attr.aria-label]="'common.button.close' | translate">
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

  protected readonly showInformation = signal(false);
  protected readonly information = signal({ title: '', content: '' });

  constructor() {
    this.listen(this.eventService.getInportantMsg(), ({ code, data }) => {
      if (code !== '0' || !data) return;
      this.information.set(data);
      this.showInformation.set(true);
    });
  }

  protected openInformation(): void {
    const { content } = this.information();
    this.eventService.setNotificationData({
      data: [{ code: 'important_msg', title: '', content, order_by: '100', btns: [] }],
    });
  }
}
