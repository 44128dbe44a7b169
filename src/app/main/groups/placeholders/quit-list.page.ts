import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';

/** Who has left a circle; nothing is kept of it yet. */
@Component({
  selector: 'app-quit-list',
  imports: [IonContent, IonHeader, PageBarComponent],
  template: `
    <ion-header class="lined"><app-page-bar inHost title="quit-list" /></ion-header>
    <ion-content />
  `,
})
export class QuitListPage {}
