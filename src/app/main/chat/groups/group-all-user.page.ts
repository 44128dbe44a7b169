import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupMember } from '../../../../../contract/wchat/wgroup';
import { SearchedMembers } from '../../../components/chat/group-members';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import { followContacts } from '../contacts/follow-contacts';
import { MemberGridComponent } from './member-grid.component';

/** All members of a chat group, and a field that finds one. */
@Component({
  selector: 'app-group-all-user',
  imports: [
    IonContent,
    IonHeader,
    ListStateComponent,
    MemberGridComponent,
    PageBarComponent,
    SearchBoxComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header>
      <app-page-bar inHost [title]="'chat.text.groupInfo' | translate" />
      <div class="find-bar">
        <app-search-box
          [pause]="0"
          [placeholder]="'chat.text.search' | translate"
          (changed)="searchInput.set($event)"
        />
      </div>
    </ion-header>
    <ion-content class="card">
      @if (searchedList().length) {
        <app-member-grid [members]="searchedList()" (opened)="goUserhome($event)" />
      } @else {
        <app-list-state [list]="members.found" [msg]="'common.tips.nodata' | translate" />
      }
    </ion-content>
  `,
  styles: `
    app-member-grid {
      padding: 8px var(--vt-edge);
    }
  `,
})
export class GroupAllUserPage {
  private readonly common = inject(CommonService);
  readonly wgroup_id = input.required<string>();
  protected readonly members = new SearchedMembers(() => this.wgroup_id());
  protected readonly searchInput = this.members.typed;
  protected readonly searchedList = this.members.shown;

  constructor() {
    followContacts({ own: [this.members.list], group: this.wgroup_id });
  }

  protected goUserhome({ uid }: ChatGroupMember): void {
    this.common.gotoDetail(`tabs/ucenter/user-home/${uid}`, null, { needlogin: false, fullscreen: true });
  }
}
