import { Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import type { FoundFriend } from '../../../../../contract/wchat/friend';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { type ListFace, ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { loadAhead } from '../../../utils/load-ahead';
import { followContacts } from './follow-contacts';

const pauseWhileTyping = 500;

/** Finds people by their name or id, and leads to a request to each of them. */
@Component({
  selector: 'app-add',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    SearchBoxComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './add-friend.page.html',
  styles: `
    .btn.mini {
      flex: none;
    }
    .entries .cell {
      padding-right: var(--vt-edge);
    }
    .heading {
      margin: 12px var(--vt-edge) 4px;
    }
  `,
})
export class AddFriendPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly box = viewChild.required(SearchBoxComponent);
  protected readonly searchInput = signal('');
  protected readonly searched = signal(false);
  /** The first character searches at once. */
  protected readonly searchDebounce = signal(0);
  protected readonly searchResult = signal<readonly FoundFriend[]>([]);
  protected readonly state = signal<ListFace>('empty');
  private asked?: Subscription;

  constructor() {
    loadAhead(() => import('./friend-request.page'));
    // Whoever was found may have been asked meanwhile, or have said yes.
    const renew = () => this.searched() && this.searchInput() && this.doSearch();
    followContacts({ load: renew, clear: renew });
  }

  ionViewDidEnter(): void {
    if (!this.searched()) this.box().focus();
  }

  protected searchChange(text: string): void {
    if (text === this.searchInput()) return;
    this.searchInput.set(text);
    if (text) this.doSearch();
    else this.clearResult();
  }

  protected searchNow(): void {
    this.box().report();
    if (!this.searchInput()) this.doSearch();
  }

  protected doSearch(): void {
    this.searched.set(true);
    this.searchDebounce.set(pauseWhileTyping);
    const keyword = this.searchInput();
    if (!keyword) return this.common.openErrToast(this.common.getLangByPath('chat.text.searchPlaceholder'));
    this.asked?.unsubscribe();
    this.state.set('loading');
    this.asked = this.http.post('?route=wchat/friend/search_to_friend', { keyword }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0') this.searchResult.set(data ?? []);
        this.state.set('empty');
      },
      error: () => this.state.set('failed'),
    });
  }

  protected doCancel(): void {
    this.searchInput.set('');
    this.clearResult();
  }

  protected add({ uid }: FoundFriend): void {
    this.common.gotoDetail('chat/add-friend', { uid }, { needlogin: true, fullscreen: true });
  }

  private clearResult(): void {
    this.asked?.unsubscribe();
    this.searchResult.set([]);
    this.searched.set(false);
    this.searchDebounce.set(0);
    this.state.set('empty');
  }
}
