import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { TranslatePipe } from '@ngx-translate/core';
import type { RewardListEntry } from '../../../../../contract/community/article';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { ListTailComponent } from '../../../components/common/list-tail/list-tail.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { RoleBadgeComponent } from '../../../components/common/role-badge/role-badge.component';
import { RankMarkComponent } from '../../../components/community/tips/rank-mark.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { HttpService } from '../../../service/http.service';
import { UserPages } from '../../../service/posts/user-pages';
import { PagedList } from '../../../utils/paged-list';

/** Who has given coins for one post, the most generous first. */
@Component({
  selector: 'app-reward-list',
  imports: [
    DateFormatPipe,
    IconDirective,
    IonContent,
    IonHeader,
    IonInfiniteScroll,
    ListStateComponent,
    ListTailComponent,
    MzqheadPipe,
    PageBarComponent,
    RankMarkComponent,
    RoleBadgeComponent,
    TranslatePipe,
  ],
  templateUrl: './reward-list.page.html',
  styleUrl: './reward-list.page.css',
})
export class RewardListPage {
  private readonly aid = String(inject(ActivatedRoute).snapshot.params['aid'] ?? '');
  private readonly http = inject(HttpService);
  protected readonly pages = inject(UserPages);

  protected readonly list = new PagedList<RewardListEntry>({
    idOf: ({ uid }) => uid,
    load: (page) => this.http.post('?route=community/article/user_reward', { aid: this.aid, page, pageSize: 20 }),
  });

  constructor() {
    this.list.start();
  }
}
