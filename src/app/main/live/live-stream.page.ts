import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { LiveBrowserComponent } from '../../components/live/live-browser.component';
import { loadAhead } from '../../utils/load-ahead';

/** The live column as a page of its own. */
@Component({
  selector: 'app-live-stream',
  imports: [IonContent, IonHeader, LiveBrowserComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'home.text.live' | translate" /></ion-header>
    <ion-content><app-live-browser /></ion-content>
  `,
})
export class LiveStreamPage {
  constructor() {
    loadAhead(
      () => import('./detail/live-detail.page'),
      () => import('./room/live-room.page'),
    );
  }
}
