import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { FoundFriend } from '../../../../../contract/wchat/friend';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { loadAhead } from '../../../utils/load-ahead';
import { KeywordBarComponent } from '../search/keyword-bar.component';
import { KeywordSearch } from '../search/keyword-search';
import { followContacts } from './follow-contacts';

/** Finds people by their name or id, and leads to a request to each of them. */
@Component({
  selector: 'app-add',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    KeywordBarComponent,
    ListStateComponent,
    PageBarComponent,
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
  private readonly bar = viewChild.required(KeywordBarComponent);
  protected readonly search = new KeywordSearch<FoundFriend>((keyword) =>
    this.http.post('?route=wchat/friend/search_to_friend', { keyword }),
  );
  protected readonly searchResult = this.search.result;

  constructor() {
    loadAhead(() => import('./friend-request.page'));
    // Whoever was found may have been asked meanwhile, or have said yes.
    const renew = () => this.search.searchInput() && this.search.doSearch();
    followContacts({ load: renew, clear: renew });
  }

  ionViewDidEnter(): void {
    if (!this.search.searched()) this.bar().focus();
  }

  protected add({ uid }: FoundFriend): void {
    this.common.gotoDetail('chat/add-friend', { uid }, { needlogin: true, fullscreen: true });
  }
}
