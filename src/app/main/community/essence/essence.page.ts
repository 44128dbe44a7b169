import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommunityListComponent } from '../../../components/community-list/community-list.component';
import type { Gesture } from '../../../utils/paged-list';
import { postList } from '../post-list';

const params = {
  keyword: '',
  sort: 'hot',
  topic_title: '',
  public_group: '',
  author_uid: '',
  group_id: '',
  type: '',
  category: '',
};

/** The community's best-liked posts. */
@Component({
  selector: 'app-essence',
  imports: [
    CommunityListComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    PageBarComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined"><app-page-bar title="精华" /></ion-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event)">
        <ion-refresher-content
          pullingIcon="chevron-down-outline"
          refreshingSpinner="lines"
          [pullingText]="'common.label.refresh' | translate"
        />
      </ion-refresher>
      <app-community-list [list]="items" />
    </ion-content>
  `,
})
export class EssencePage {
  protected readonly items = postList(() => params, { refreshDelay: 1500 });

  constructor() {
    this.items.start();
  }

  protected doRefresh(gesture: Gesture): void {
    this.items.refresh(gesture);
  }
}
