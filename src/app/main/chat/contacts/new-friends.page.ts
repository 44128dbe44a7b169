import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { FriendApply } from '../../../../../contract/wchat/friend';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';
import { followContacts } from './follow-contacts';

const states: Record<string, string> = {
  '0': 'chat.text.waitingForAnswer',
  '1': 'chat.text.accepted',
  '2': 'chat.text.declined',
};

/** Who wants to be the reader's friend, and whom he has asked. */
@Component({
  selector: 'app-new-friends',
  imports: [
    DateFormatPipe,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './new-friends.page.html',
  styleUrl: './new-friends.page.css',
})
export class NewFriendsPage {
  private readonly http = inject(HttpService);
  protected readonly requests = new PagedList<FriendApply>({
    idOf: ({ id }) => id,
    load: () => this.http.post('?route=wchat/friend/get_my_apply', { page_size: '200' }),
  });
  protected readonly myApplyList = computed(() => this.requests.items().filter(({ type }) => type === '2'));
  protected readonly applyList = computed(() => this.requests.items().filter(({ type }) => type !== '2'));
  /** The ids of those whose answer is on its way. */
  protected readonly answering = signal<readonly string[]>([]);

  constructor() {
    followContacts({ own: [this.requests] });
  }

  protected getStatus({ status }: FriendApply): string {
    return states[status] ?? '';
  }

  protected doReply({ id }: FriendApply, status: '1' | '2'): void {
    this.answering.update((ids) => [...ids, id]);
    const isOver = () => this.answering.update((ids) => ids.filter((other) => other !== id));
    this.http.post('?route=wchat/friend/deal_friend_apply', { apply_id: id, status, reply: '拒绝回复' }).subscribe({
      next: ({ errcode }) => {
        isOver();
        // Refused, it has been answered elsewhere.
        if (errcode === '0') this.mark(id, status);
        else this.requests.start();
      },
      error: isOver,
    });
  }

  private mark(id: string, status: '1' | '2'): void {
    this.requests.items.update((rows) => rows.map((row) => (row.id === id ? { ...row, status } : row)));
  }
}
