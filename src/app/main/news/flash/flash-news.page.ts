import { Component, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import '../../../components/common/areas';
import { FlashListComponent } from '../../../components/news/flash/flash-list.component';
import { whenColumnsMove } from '../../../service/shown-columns';
import { loadAhead } from '../../../utils/load-ahead';

/** Flash news as a column of the home tab: news go on joining what has been loaded, whatever column is in front. */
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
      const { stream } = this.list();
      if (isShown && ['waiting', 'failed'].includes(stream.state())) stream.start();
    });
  }
}
