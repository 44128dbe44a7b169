import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';

/** What an address without an id shows. */
@Component({
  selector: 'app-empty-detail',
  imports: [IonContent, IonHeader, PageBarComponent],
  template: `
    <ion-header class="lined"><app-page-bar title="detail" /></ion-header>
    <ion-content />
  `,
})
export class EmptyDetailPage {}
