import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CircleCardComponent } from '../../../components/groups/circle-card.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { CommonService } from '../../../service/common.service';
import type { Circle } from '../../../service/groups/circles';
import type { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { KindsComponent } from '../group-home/kinds.component';
import { mine, SquareLists } from '../group-home/square-lists';

interface Section {
  list: PagedList<Circle>;
  /** Key of its heading; without one the list stands alone. */
  title?: string;
  /** Key of what it says without rows. */
  msg: string;
}

/** The square without a header, for whoever frames it: the circles that one has created above those that one has joined. */
@Component({
  selector: 'app-group-panel',
  imports: [
    CircleCardComponent,
    IconDirective,
    IonContent,
    KindsComponent,
    LongListComponent,
    RowOfDirective,
    SearchBoxComponent,
    CountedPipe,
    TranslatePipe,
  ],
  templateUrl: './group-panel.page.html',
  styles: `
    app-long-list {
      --from: 68px;
      margin-bottom: var(--vt-space-4);
    }
  `,
})
export class GroupPanelPage {
  protected readonly common = inject(CommonService);
  protected readonly lists = new SquareLists();
  protected readonly token = stored('token');

  constructor() {
    this.lists.select(mine);
  }

  protected sections(): Section[] {
    const { created, joined, found, isMine } = this.lists;
    if (!isMine()) return [{ list: found(), msg: 'common.tips.nodata' }];
    return [
      {
        list: created,
        title: 'community.group.label.I_created',
        msg: 'community.group.label.welcome_create_investment_circle',
      },
      { list: joined, title: 'community.text.iJoined', msg: 'community.group.label.not_join_group' },
    ];
  }
}
