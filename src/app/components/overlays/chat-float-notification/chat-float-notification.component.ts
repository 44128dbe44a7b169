import { Component, computed, effect, inject, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { EventService } from '../../../service/event.service';
import { listening } from '../../../utils/listening';
import { IconDirective } from '../../common/icon/icon.directive';
import { goesToPages } from '../../../service/goes-to-pages';
import { chatPages, onPage } from '../on-page';

/** A floating way to the chats while there are new messages, on all pages but the chat's own. */
@Component({
  selector: 'app-chat-float-notification',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (isShown()) {
      <button
        type="button"
        class="float"
        [attr.aria-label]="'notification.label.openChat' | translate"
        (click)="open()"
      >
        <svg icon="talk"></svg>
        <span class="count">{{ count() > 99 ? '99+' : count() }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      position: absolute;
      right: 30px;
      bottom: calc(60px + var(--ion-safe-area-bottom, 0px) + var(--vt-player-room, 0px));
    }
    button {
      animation: appear var(--vt-move) var(--vt-ease);
    }
    @keyframes appear {
      from {
        transform: scale(0.4);
        opacity: 0;
      }
    }
  `,
})
export class ChatFloatNotificationComponent {
  private readonly gotoDetail = goesToPages();
  private readonly eventService = inject(EventService);
  private readonly router = inject(Router);
  private readonly listen = listening();
  private readonly isOnChatPage = onPage(chatPages);
  protected readonly count = signal(0);
  protected readonly isShown = computed(() => !!this.count() && !this.isOnChatPage());

  constructor() {
    this.vtOnListenEvent();
    // The pages' own floating buttons stand above it.
    effect(() => document.body.style.setProperty('--vt-float-room', this.isShown() ? '96px' : '0px'));
  }

  protected open(): void {
    this.eventService.setUnreadToastMsg(0);
    this.gotoDetail('chat', { isNewWebView: true }, { needlogin: true, fullscreen: true });
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getUnreadToastMsg(), (count) => this.count.set(count));
    const arrivals = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    this.listen(arrivals, () => this.eventService.setUnreadToastMsg(0));
  }
}
