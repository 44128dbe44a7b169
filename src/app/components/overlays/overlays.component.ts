import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EventService } from '../../service/event.service';
import { AchievementAnimateComponent } from './achievement-animate/achievement-animate.component';
import { ChatFloatNotificationComponent } from './chat-float-notification/chat-float-notification.component';
import { MyToastComponent } from './my-toast/my-toast.component';
import { NotificationDialogComponent } from './notification-dialog/notification-dialog.component';
import { TopNotificationComponent } from './top-notification/top-notification.component';

/**
 * What appears above every page without any page asking. From the back to the front: the chat button (under dialogs), the
 * notices, the chat banners, the prizes and the newly awarded title.
 */
@Component({
  selector: 'app-overlays',
  imports: [
    AchievementAnimateComponent,
    ChatFloatNotificationComponent,
    MyToastComponent,
    NotificationDialogComponent,
    TopNotificationComponent,
  ],
  template: `
    <app-chat-float-notification />
    <app-notification-dialog />
    <app-top-notification />
    <app-my-toast />
    <app-animate [animate]="animate()" />
  `,
  styleUrl: './overlays.component.css',
})
export class OverlaysComponent {
  /** The newly awarded title. */
  protected readonly animate = toSignal(inject(EventService).getAnimationData(), { requireSync: true });
}
