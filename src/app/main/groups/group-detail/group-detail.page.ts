import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { AcceptNoticeComponent } from '../../../components/groups/accept-notice.component';
import { MemberFacesComponent } from '../../../components/groups/member-faces.component';
import { PostListComponent } from '../../../components/community/post-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import { whyNotJoin } from '../../../service/groups/circles';
import { postList } from '../../../service/posts/post-list';
import type { Gesture } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { CircleHome } from '../group-detail-new/circle-home';

/** The older home of a circle, for links from before: one list of posts under what the circle says of itself. */
@Component({
  selector: 'app-group-detail',
  imports: [
    AcceptNoticeComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    PostListComponent,
    MemberFacesComponent,
    NoDataComponent,
    PageBarComponent,
    PullComponent,
    SearchBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './group-detail.page.html',
  styleUrl: './group-detail.page.css',
})
export class GroupDetailPage {
  private readonly common = inject(CommonService);
  private readonly groupId = String(inject(ActivatedRoute).snapshot.params['id']);

  protected readonly token = stored('token');
  protected readonly whyNotJoin = whyNotJoin;
  protected readonly searchInput = signal('');
  protected readonly home = new CircleHome(this.groupId, {}, () => this.begin());
  protected readonly isShow = computed(() => !this.home.isClosed());
  protected readonly groupDataList = postList(
    () => ({ group_id: this.groupId, keyword: this.searchInput(), sort: 'new' }),
    { refreshDelay: 1500 },
  );

  /** Also on the way back from a page above: what was done there shows. */
  ionViewWillEnter(): void {
    this.home.init();
  }

  protected search(text: string): void {
    this.searchInput.set(text.trim());
    this.groupDataList.start({ clear: true });
  }

  protected doRefresh(gesture: Gesture): void {
    this.home.init();
    this.groupDataList.refresh(gesture);
  }

  protected goToIntroduction(): void {
    this.common.gotoDetail(`group-introduction/${this.groupId}`);
  }

  protected goToGroupSetting(): void {
    const name = this.common.getLangByPath('community.group-setting.title.group-setting');
    const joined = this.home.groupData()?.joined ?? '0';
    this.common.gotoDetail(`group-setting/${this.groupId}`, { joined }, { name });
  }

  protected clickAudit(): void {
    const { id: groupId = '', create_uid = '' } = this.home.groupData() ?? {};
    const name = this.common.getLangByPath('community.text.administration');
    this.common.gotoDetail('group-audit', { groupId, create_uid }, { needlogin: true, name });
  }

  private begin(): void {
    if (this.isShow() && this.groupDataList.state() === 'waiting') this.groupDataList.start();
  }
}
