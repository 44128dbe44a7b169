import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { RewardListEntry } from '../../../../../contract/community/article';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { RoleBadgeComponent } from '../../../components/common/role-badge/role-badge.component';
import { RankMarkComponent } from '../../../components/community/tips/rank-mark.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { followPeople } from '../../../components/people/people';
import { UserPages } from '../../../components/people/user-pages';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';

/** Who has given coins for one post, the most generous first. */
@Component({
  selector: 'app-reward-list',
  imports: [
    CalmSrcDirective,
    DateFormatPipe,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    MzqheadPipe,
    PageBarComponent,
    RankMarkComponent,
    RoleBadgeComponent,
    RowOfDirective,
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
    followPeople(this.list);
    this.list.start();
  }
}
