import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { LiveBrowserComponent } from '../../components/live/live-browser.component';
import { UcenterService } from '../../service/ucenter.service';
import { loadAhead } from '../../utils/load-ahead';

/** The live courses of the education tab. A host application may open it with its user in the address. */
@Component({
  selector: 'app-live-course-list',
  imports: [IonContent, IonHeader, LiveBrowserComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'education.text.curriculum' | translate" /></ion-header>
    <ion-content><app-live-browser /></ion-content>
  `,
})
export class LiveCourseListPage {
  constructor() {
    const query = inject(ActivatedRoute).snapshot.queryParams;
    if (query['mode'] === 'multiple') void inject(UcenterService).authorization(query);
    loadAhead(
      () => import('./detail/live-detail.page'),
      () => import('./room/live-room.page'),
    );
  }
}
