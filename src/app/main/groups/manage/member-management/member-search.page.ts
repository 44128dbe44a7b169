import { Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupMember } from '../../../../../../contract/community/group';
import '../../../../components/common/areas';
import { NoDataComponent } from '../../../../components/common/no-data/no-data.component';
import { memberActions } from '../../../../components/groups/manage/member-actions';
import { CircleMemberRowComponent } from '../../../../components/groups/manage/member-row.component';
import { MemberRoleComponent } from '../../../../components/groups/member-role.component';
import { LongListComponent } from '../../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../../components/long-list/row-of.directive';
import { SearchBoxComponent } from '../../../../components/search-box/search-box.component';
import { CommonService } from '../../../../service/common.service';
import { CircleRecord } from '../../../../service/groups/circle-record';
import { HttpService } from '../../../../service/http.service';
import { PagedList } from '../../../../utils/paged-list';
import { stored } from '../../../../utils/stored';

/** Members of one circle by their names. */
@Component({
  selector: 'app-member-search',
  imports: [
    CircleMemberRowComponent,
    IonContent,
    IonHeader,
    IonToolbar,
    LongListComponent,
    MemberRoleComponent,
    NoDataComponent,
    RowOfDirective,
    SearchBoxComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined">
      <h1 class="heard">{{ 'groupSetting.title.memberSearch' | translate }}</h1>
      <ion-toolbar>
        <div class="find-bar">
          <app-search-box
            [placeholder]="'community.group.label.member_nickname' | translate"
            (changed)="searchInput($event)"
          />
          <button type="button" class="btn text" (click)="cancel()">{{ 'common.button.cancel' | translate }}</button>
        </div>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      @if (keyword()) {
        <app-long-list shape="person" [list]="auditList" [msg]="'common.tips.nodata' | translate">
          <ng-template [rowOf]="auditList" let-member>
            <app-circle-member-row
              [person]="member"
              [muteEnd]="member.ban_end"
              [hasMenu]="member.creator !== '1' && (member.is_admin !== '1' || member.uid !== userinfo()?.uid)"
              (menu)="clickOpen(member)"
            >
              <app-member-role isWhole [member]="member" />
            </app-circle-member-row>
          </ng-template>
        </app-long-list>
      } @else {
        <app-no-data [msg]="'community.group.tips.please_input_member' | translate" />
      }
    </ion-content>
  `,
  styles: `
    .find-bar {
      padding-right: 4px;
    }
    app-member-role:last-child {
      padding-right: 12px;
    }
  `,
})
export class MemberSearchPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly groupId = String(inject(ActivatedRoute).snapshot.params['id']);
  private readonly box = viewChild.required(SearchBoxComponent);
  private readonly openActions = memberActions();
  protected readonly userinfo = stored('userinfo');

  protected readonly keyword = signal('');
  protected readonly auditList = new PagedList<GroupMember>({
    idOf: ({ uid }) => uid,
    load: (page) => {
      const query = { group_id: this.groupId, page, pageSize: '10', keyword: this.keyword() };
      return this.http.post('?route=community/group/get_member', query);
    },
    refreshDelay: 1500,
  });
  private isFocused = false;

  constructor() {
    // What can be done with a member depends on whose circle it is.
    new CircleRecord(this.groupId).load();
  }

  ionViewDidEnter(): void {
    if (!this.isFocused) this.box().focus();
    this.isFocused = true;
  }

  protected searchInput(text: string): void {
    this.keyword.set(text.trim());
    if (this.keyword()) this.auditList.start({ clear: true });
    else {
      this.auditList.clear();
      this.common.openWarningToast(this.common.getLangByPath('community.group.tips.please_input_member'));
    }
  }

  protected clickOpen(member: GroupMember): void {
    void this.openActions(member, () => this.auditList.start());
  }

  protected cancel(): void {
    this.common.gotoBack();
  }
}
