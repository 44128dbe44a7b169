import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { followUser } from '../../../service/follow-user';
import { ownList } from '../../../service/own-list';
import { storage } from '../../../utils/storage';
import { type Follow, followList } from './follow-list';
import { FollowRowComponent } from './follow-row.component';

/** What the four pages are made of. */
export const followsParts = [
  FollowRowComponent,
  IonContent,
  IonHeader,
  LongListComponent,
  RowOfDirective,
  PageBarComponent,
  TranslatePipe,
] as const;

/** Four pages of one kind: whom somebody follows or who follows him, the reader's own or those of the user in the address. */
export abstract class FollowsPage {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);

  /** A key. */
  protected abstract readonly title: string;
  protected readonly isFans: boolean;
  /** What an empty list says, a key. */
  protected readonly nobody: string;
  protected readonly list;

  constructor(
    kind: 'get_attention' | 'get_fans',
    protected readonly isOwn: boolean,
  ) {
    const routeUid = String(inject(ActivatedRoute).snapshot.params['uid'] ?? '');
    this.isFans = kind === 'get_fans';
    this.nobody = this.isFans ? 'ucenter.text.noFollowers' : 'ucenter.text.followsNobody';
    this.list = followList(kind, () => (isOwn ? (storage.read('userinfo')?.uid ?? '') : routeUid));
    if (isOwn) {
      ownList(this.list);
    } else {
      followUser(this.list);
      this.list.start();
    }
  }

  /** The home tab's column of followed people suggests some to who follows nobody. */
  protected findPeople(): void {
    this.events.setTakeEvent({ code: 0, page: 'home', type: 'root', data: { code: 'attention' } });
    this.common.gotoBack('/tabs/home', { animationDirection: 'forward' });
  }

  /** Only a list of whom the reader follows himself gets shorter by it. */
  protected onUnfollowed({ fansid }: Follow): void {
    if (this.isOwn && !this.isFans) this.list.remove((follow) => follow.fansid === fansid);
  }
}
