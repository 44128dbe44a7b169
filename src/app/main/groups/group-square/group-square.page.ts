import { Component, inject, input, linkedSignal, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import '../../../components/common/areas';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CircleCardComponent } from '../../../components/groups/circle-card.component';
import { CircleCoverComponent } from '../../../components/groups/circle-cover.component';
import { JoinStateComponent } from '../../../components/groups/join-state.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { circleList } from '../../../service/groups/circle-list';
import { Circles } from '../../../service/groups/circles';
import { latest } from '../../../service/shared-records';
import { listening } from '../../../utils/listening';
import type { Gesture, ListState } from '../../../utils/paged-list';
import { loadAhead } from '../load-ahead';

const refreshDelay = 1500;
const mine = { pageSize: '10', sort_type: 'hot', join: '1', topic_type: '' };

/** The circles as a column of the home tab: the reader's own, and those that many have joined. */
@Component({
  selector: 'app-group-square',
  imports: [
    CircleCardComponent,
    CircleCoverComponent,
    IconDirective,
    IonContent,
    JoinStateComponent,
    LongListComponent,
    PullComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './group-square.page.html',
  styleUrl: './group-square.page.css',
})
export class GroupSquarePage implements OnInit {
  protected readonly circles = inject(Circles);
  protected readonly latest = latest;
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly listen = listening();

  /** The column's place on the home tab. */
  readonly pageIndex = input<number>();

  protected readonly joinList = circleList(() => mine, { refreshDelay, isOwn: true });
  protected readonly groupList = circleList(() => ({ pageSize: '30', sort_type: 'hot' }), { refreshDelay });
  /** Which circles the reader has is known, and stays on the screen while it is asked for anew. */
  protected readonly isLogin = linkedSignal<ListState, boolean>({
    source: this.joinList.state,
    computation: (state, before) => !!before?.value || state === 'shown' || state === 'failed',
  });

  constructor() {
    loadAhead();
  }

  ngOnInit(): void {
    this.listen(this.eventService.getActiveIndexOfHome(), ({ activeIndex }) => {
      if (activeIndex !== (this.pageIndex() || undefined) || this.joinList.items().length) return;
      this.initMyCard();
      this.queryGroupList();
    });
    this.listen(this.eventService.getRefrishLastPage(), ({ type }) => {
      if (type === 'group/dissolution' && this.isLogin()) this.initMyCard();
    });
  }

  protected doRefresh(gesture: Gesture): void {
    this.joinList.refresh();
    this.groupList.refresh(gesture);
  }

  /** The full square begins with the reader's own circles, or with the `cardType` that is asked for. */
  protected goToGroupHome(query: { cardType: string } | null = null): void {
    const name = this.common.getLangByPath('community.group.title.circle_square');
    this.common.gotoDetail('group-home', query, { name });
  }

  protected gotoCteate(): void {
    const name = this.common.getLangByPath('community.group.button.create_button');
    this.common.gotoDetail('group-create-index', null, { needlogin: true, fullscreen: true, name });
  }

  private initMyCard(): void {
    this.joinList.start();
  }

  private queryGroupList(): void {
    if (this.groupList.items().length) this.groupList.next();
    else this.groupList.start();
  }
}
