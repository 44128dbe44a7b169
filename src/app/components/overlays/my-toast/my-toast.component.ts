import { Component, inject, signal, type WritableSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { MainMessage } from '../../../../../contract/sockets/main';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import type { ToastEvent } from '../../../service/event-payloads';
import { EventService } from '../../../service/event.service';
import { showMessage } from '../../../service/short-messages';
import { listening } from '../../../utils/listening';
import { takeOnce } from '../once';

interface Toast {
  /** Only a prize has something to show. */
  prize?: MainMessage<'user_prize_tips'>['extras']['prize'];
  removing: WritableSignal<boolean>;
}

const staysFor = 2000;
const fadesFor = 500;

/** Prizes, near the bottom of the screen. Each has its own time. */
@Component({
  selector: 'app-my-toast',
  imports: [GroupedPipe, TranslatePipe],
  template: `
    @for (toast of toasts(); track toast) {
      <div class="toast" role="status" [class.removing]="toast.removing()">
        @if (toast.prize; as prize) {
          <span class="row">
            @if (prize.image) {
              <img [src]="prize.image" alt="" />
            }
            <b>{{ prize.name }} + {{ prize.prize_total }}</b>
          </span>
          @if (prize.reason) {
            <small>{{ prize.reason }}</small>
          }
          <small
            >{{ 'common.toast.total' | translate }}{{ prize.current_total | grouped }}
            {{ prize.name.toLowerCase() }}</small
          >
        }
      </div>
    }
  `,
  styleUrl: './my-toast.component.css',
})
export class MyToastComponent {
  private readonly eventService = inject(EventService);
  private readonly listen = listening();
  protected readonly toasts = signal<readonly Toast[]>([]);

  constructor() {
    this.vtOnListenEvent();
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getToastEvent(), (event) => {
      if (event.show && takeOnce(event)) void showMessage(() => this.show(event.data));
    });
  }

  private async show(message: ToastEvent['data']): Promise<void> {
    const prize = message ? message.extras.prize : undefined;
    const toast: Toast = { prize, removing: signal(false) };
    this.toasts.update((toasts) => [...toasts, toast]);
    setTimeout(() => toast.removing.set(true), staysFor);
    await new Promise((resolve) => setTimeout(resolve, staysFor + fadesFor));
    this.toasts.update((toasts) => toasts.filter((other) => other !== toast));
    this.eventService.setToastEvent({ show: false, data: '' });
  }
}
