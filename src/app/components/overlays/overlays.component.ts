import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EventService } from '../../service/event.service';
import { AchievementAnimateComponent } from './achievement-animate/achievement-animate.component';
import { ChatFloatNotificationComponent } from './chat-float-notification/chat-float-notification.component';
import { MyToastComponent } from './my-toast/my-toast.component';
import { ReportPlayerComponent } from './air-player/report-player.component';
import { NotificationDialogComponent } from './notification-dialog/notification-dialog.component';
import { TopNotificationComponent } from './top-notification/top-notification.component';

/**
 * What appears above every page without any page asking. From the back to the front: the player of the daily reports and
 * the chat button (under dialogs), the notices, the chat banners, the prizes and the newly awarded title.
 */
@Component({
  selector: 'app-overlays',
  imports: [
    AchievementAnimateComponent,
    ChatFloatNotificationComponent,
    MyToastComponent,
    NotificationDialogComponent,
    ReportPlayerComponent,
    TopNotificationComponent,
  ],
  template: `
    @defer (when isPlayerWanted(); prefetch on idle) {
      <app-report-player />
    }
    <app-chat-float-notification />
    <app-notification-dialog />
    <app-top-notification />
    <app-my-toast />
    <app-animate [animate]="animate()" />
  `,
  styleUrl: './overlays.component.css',
})
export class OverlaysComponent {
  private readonly events = inject(EventService);
  /** The newly awarded title. */
  protected readonly animate = toSignal(this.events.getAnimationData(), { requireSync: true });
  /** The home tab or a page wants a daily report to sound. */
  private readonly homeWish = toSignal(this.events.getTabAirplayState(), { requireSync: true });
  private readonly request = toSignal(this.events.getAirplayCanPlay(), { requireSync: true });
  protected readonly isPlayerWanted = computed(() =>
    [this.homeWish(), this.request()].some(({ code }) => code === '0'),
  );
}
