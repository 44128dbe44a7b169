import { Component, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import '../../../components/common/areas';
import { FlashListComponent } from '../../../components/news/flash/flash-list.component';
import { whenColumnsMove } from '../../../service/shown-columns';
import { loadAhead } from '../../../utils/load-ahead';

/** Flash news as a column of the home tab: it starts anew whenever it comes to the front. */
@Component({
  selector: 'app-flash-news',
  imports: [FlashListComponent, IonContent],
  template: '<ion-content><app-flash-list host="column" /></ion-content>',
})
export class FlashNewsPage {
  readonly pageIndex = input<number>();
  private readonly list = viewChild.required(FlashListComponent);

  constructor() {
    loadAhead(() => import('./flash-new-detail.page'));
    whenColumnsMove(this.pageIndex, (isShown) => {
      if (isShown) this.list().stream.start({ clear: true });
      else this.list().stream.clear();
    });
  }
}
