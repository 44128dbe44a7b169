import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';

/** For developers: a page with nothing on it. */
@Component({
  selector: 'app-online-list',
  imports: [IonContent, IonHeader, PageBarComponent],
  template: `
    <ion-header><app-page-bar title="online-list" /></ion-header>
    <ion-content />
  `,
})
export class OnlineListPage {}
