import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LiveBrowserComponent } from '../../components/live/live-browser.component';
import { loadAhead } from '../../utils/load-ahead';

/** Live courses as a column of the home tab. */
@Component({
  selector: 'app-live',
  imports: [IonContent, LiveBrowserComponent],
  template: '<ion-content><app-live-browser [pageIndex]="pageIndex()" /></ion-content>',
})
export class LivePage {
  readonly pageIndex = input<number>();

  constructor() {
    loadAhead(
      () => import('./detail/live-detail.page'),
      () => import('./room/live-room.page'),
    );
  }
}
