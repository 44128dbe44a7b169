import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { GainListComponent } from './gain-list.component';
import { pointHistory } from './gains';

/** Every gain and spending of points. */
@Component({
  selector: 'app-integral-details',
  imports: [GainListComponent, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'task.title.integralDetails' | translate" /></ion-header>
    <ion-content><app-gain-list [list]="list" /></ion-content>
  `,
})
export class IntegralDetailsPage {
  protected readonly list = pointHistory();
}
