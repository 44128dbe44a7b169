import { Component, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { userCard } from '../../components/live/user-card';
import { PersonLineComponent } from '../../components/people/person-line.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { SingleRecord } from '../../utils/single-record';

/** Who is in a live room. Closes with whom the viewer wants to address. */
@Component({
  selector: 'app-online-user-modal',
  imports: [IonContent, IonHeader, ListStateComponent, PageBarComponent, PersonLineComponent, TranslatePipe],
  template: `
    <ion-header class="lined">
      <app-page-bar isDialog [title]="'education.text.onlineUsers' | translate" />
    </ion-header>
    <ion-content>
      <ul class="ranks">
        @for (visitor of users.record(); track visitor.uid ?? visitor.u.nickname) {
          <li>
            <button type="button" class="rank-row" [disabled]="!visitor.uid" (click)="open($event, visitor.uid)">
              <app-person-line [user]="visitor.u" />
            </button>
          </li>
        } @empty {
          <app-list-state [list]="users" />
        }
      </ul>
    </ion-content>
  `,
  styles: `
    .ranks {
      background: none;
    }
    .rank-row {
      width: 100%;
      gap: 12px;
      padding-left: var(--vt-edge);
      text-align: left;
    }
  `,
})
export class OnlineUserModalPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly showUserInfo = userCard();

  /** Of the room. */
  readonly rid = input.required<string>();
  protected readonly users = new SingleRecord(() =>
    this.http.post('?route=live/room/online_users', { rid: this.rid() }),
  );

  ngOnInit(): void {
    this.users.load();
  }

  protected open(event: Event, uid = ''): void {
    event.stopPropagation();
    const close = (answer: unknown) =>
      void this.common.closeModal(answer === 'dismiss' ? undefined : answer, undefined, 'liveOnlineModal');
    void this.showUserInfo(uid, close);
  }
}
